namespace Tavrel.Content.Npcs;

/// <summary>Each of the cast as a follower, and Marina's dog: the templates that a quest's spawning action takes.</summary>
[ContentModule]
internal static class Followers
{
    public const string Postman = "Followers/Postman";

    /// <summary>What helps a fallen follower up.</summary>
    public const ItemName Remedy = ItemName.Heal_Bandages;

    /// <summary>And what does as well, for a hero who has none of that.</summary>
    private static readonly ItemName[] better = [ItemName.Heal_DisinfectantBandages, ItemName.Heal_FirstAidKit];

    /// <summary>Who brings a weapon of his own, which never wears out.</summary>
    private static readonly Dictionary<TypeCharacter, ItemName> armed = new()
    {
        [TypeCharacter.RickWithWeaponNew] = ItemName.Weapons_AK74, [TypeCharacter.TonyPickaxe] = ItemName.Weapons_Copperpickaxe,
    };

    public static string Key(TypeCharacter who) => $"Followers/{who}";

    public static void Register()
    {
        foreach (var who in Enum.GetValues<TypeCharacter>().Except([TypeCharacter.None, TypeCharacter.UNKnown, TypeCharacter.Hero]))
            Catalogue.Add(Key(who), () => Human(who));
        Catalogue.Add(Postman, () => Make(Dog.Build(), Postman, "Postman", height: 1.1f, follower => follower.CanUseItems = false));
    }

    private static SceneObject Human(TypeCharacter who)
    {
        var root = Npc.Person(who, default, 0, Bearing.Standing);
        var role = root.Part();
        root.Need<Creature>().Tool = null;
        root.Need<Demeanour>().KeepsHandsFree = true;
        root.Add<EnemyAudioController>(audio =>
        {
            audio.atackSound = new() { clip = Audio.Clip("hit-punch"), SoundChance = 1 };
            audio.takeDamageSound = new() { clip = role.Voice, SoundChance = 0.6f };
        });

        var mount = root.WeaponMount();
        return Make(root, Key(who), role.NameKey, height: 2.3f, follower =>
        {
            follower.WeaponMountTransform = mount;
            follower.shouldEquipWeapon = follower.infiniteWeaponDurability = armed.TryGetValue(who, out var weapon);
            follower.invetoryIDweapon = (uint)weapon;
            follower.CanUseItems = follower.Fights = who != TypeCharacter.RebelNewHope; // he is on strike
            follower.ItemEquipped += item => root.Need<Creature>().Model = People.Model(Wardrobe.PutOn(role.Outfit with { OpenHands = 0 }, item));
        });
    }

    private static SceneObject Make(SceneObject root, string key, string nameKey, float height, Action<FollowerCharacterController> setup)
    {
        root.Legs();
        root.Body(Npc.Radius);
        root.Add<RagdollDie>(body => body.keelOver = new(0, 0, -130));
        root.Add<BodyLanguage>(shown =>
        {
            shown.reeling = new() { Chest = (-20, 6, 12), Head = -14 };
            shown.hurt = new() { Chest = 12, Head = 8 };
        });

        // A little faster than the hero, or he would never close up.
        root.Add<FollowerMovementController>(legs =>
        {
            legs.MovingSpeed = 4.4f;
            legs.TurnSpeed = 12;
        });
        var handle = Handle(root);
        var sign = root.Note(height + 0.3f);
        var follower = root.Add<FollowerCharacterController>(follower =>
        {
            follower.templateKey = key;
            follower.localizationNameKey = nameKey;
            follower.StartHealth = 150;
            follower.Armor = Atlas.IslandOf(Scenes.Active) == Islands.Second ? 55 : 20; // or he wouldn't last a fight there
            follower.questTrigger = handle;
            follower.ExclamationSignObject = sign;
            setup(follower);
        });
        foreach (string message in (string[])[NpcEvents.SET_NPC_REANIMATE, NpcEvents.MESSAGE_NpcDealComplete])
            root.Add<QuestMessageEvent>(wire =>
            {
                wire.messageText = message;
                wire.onMessage += follower.Reanimate;
            });
        root.Add<FollowerHealthBar>(bar => bar.Height = height);
        return root;
    }

    /// <summary>What the hero uses to talk to him. It reaches less far than he keeps away, so that he is never in the way of what the hero has come for.</summary>
    private static SceneObject Handle(SceneObject root)
    {
        var handle = new SceneObject("Trigger", root);
        handle.Add<Trigger>();
        handle.Add<NpcTrigger>();
        handle.Add<ResourceController>(mark => mark.outlined = root);
        new SceneObject("Range", handle).Add<TriggerRangeHandler>();
        handle.Add<NPC_FollowerInteractable>(use =>
        {
            use.MaximumInteractionDistance = 1.4f;
            use.ReanimateItemsList = [new(ItemManager.database[Remedy], 1)];
            use.BetterRemedies = Array.ConvertAll(better, static item => new List<QuestDealItemBase> { new(ItemManager.database[item], 1) });
        });
        return handle;
    }
}

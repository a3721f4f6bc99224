namespace Tavrel.Content.Quests;

/// <summary>People of the story who turn on the hero. They fight as their faction does, and keep their face, clothes and name.</summary>
[ContentModule]
internal static class Turncoats
{
    private static readonly (TypeCharacter Who, Breed Faction)[] fighters =
        [(TypeCharacter.Clegg, Breed.Striker), (TypeCharacter.AGRFighter, Breed.Guard), (TypeCharacter.AGRFighter2, Breed.Guard)];

    /// <summary>With gear of their own, as <see cref="Bots"/>.</summary>
    private static readonly (TypeCharacter Who, Breed Faction)[] armed = [(TypeCharacter.Hobbs, Breed.Striker)];

    /// <param name="carries">What he has spoken of is found on him.</param>
    public static Squad Turned(TypeCharacter who, params ItemSet[] carries) => new(tier => Key(who, tier), 1) { Who = who, Carries = carries };

    /// <summary>Where he has stood as somebody to talk to, near that place. He is no longer there then.</summary>
    public static SceneObject? Relieve(TypeCharacter who, Vector3 near)
    {
        const float Within = 8;
        var person = World.FindAll<Demeanour>(inactiveToo: true)
            .Find(one => one.Role.Who == who && one.Bearing != Bearing.Dead && Vector3.Distance(one.Position, near) < Within)?.Object;
        person?.SetActive(false);
        return person;
    }

    public static void Register()
    {
        foreach (var tier in Bestiary.Tiers)
        {
            foreach (var (who, faction) in fighters)
                Catalogue.Add(Key(who, tier), () =>
                {
                    var fighter = EnemyTemplate.Build(Bestiary.SpeciesOf(faction, tier), Key(who, tier));
                    fighter.Need<Creature>().Model = Role.Of(who).Model;
                    if (who == TypeCharacter.Clegg) fighter.Add<RunsForHisPlane>();
                    return Named(fighter, who);
                });
            foreach (var (who, faction) in armed)
                Catalogue.Add(Key(who, tier), () =>
                {
                    var bot = Bots.Build<SurvivorMovementController, SurvivorCharacterController>(faction, tier, Key(who, tier));
                    bot.SurvivorVariant = [LookKey(who)];
                    return Named(bot.Object, who);
                });
        }
        foreach (var (who, _) in armed) Catalogue.Add(LookKey(who), () => Look(who));
    }

    private static string Key(TypeCharacter who, Tier tier) => $"Quests/Turned/{who}_{tier}";

    private static string LookKey(TypeCharacter who) => $"Quests/Turned/Looks/{who}";

    /// <summary>The player has waited for this fight, so it is longer and harder than with others of the faction.</summary>
    private static SceneObject Named(SceneObject fighter, TypeCharacter who)
    {
        var enemy = fighter.Need<EnemyCharacterController>();
        enemy.LocalizationNameKey = Role.Of(who).NameKey;
        enemy.StartHealth *= 2;
        enemy.HitDamage = enemy.HitDamage * 5 / 3;
        return fighter;
    }

    /// <summary>What he has drawn as gear lies in his pockets: he is seen in his own clothes.</summary>
    private static SceneObject Look(TypeCharacter who)
    {
        var root = new SceneObject("Look");
        var body = Role.Of(who).Model;
        root.Add<SurvivorPartsHolder>(holder =>
        {
            holder.WeaponEquipTransform = EnemyTemplate.Hand(root, body);
            holder.Dress = _ => body;
        });
        return root;
    }
}

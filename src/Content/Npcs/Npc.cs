namespace Tavrel.Content.Npcs;

/// <summary>Puts one of the cast into a scene, and gives him what his part needs. Call it while the scene or a template is built.</summary>
/// <example><code>
/// site.Person(TypeCharacter.Juja, 4, -2).Chats();
/// site.Person(TypeCharacter.Rick, 0, 3, bearing: Bearing.Hurt).Talks("Rick", questID);
/// site.Person(TypeCharacter.Billy, 8, 1).Talks("Billy", questID).Walks("Billy", questID);
/// </code></example>
internal static class Npc
{
    public const float Radius = 0.3f, Height = 1.8f;

    /// <summary>His legs lie behind him.</summary>
    private const float KneelingRadius = 0.5f;

    private const float FromHipToHead = 0.6f;

    private static readonly Model note = new(() => new MeshKit().Shine(Paints.Rgb(0xF2B33D), 0.7f)
        .Lathe(6, (0.19f, 0.035f), (0.56f, 0.085f), (0.6f, 0.05f)).Blob(new(0, 0.05f, 0), new(0.14f), 0, 0), loose: true);

    /// <summary>Somebody who stands there, is walked around, and looks at whoever comes.</summary>
    /// <param name="bearing">By default his usual one.</param>
    public static SceneObject Person(this Site site, TypeCharacter who, float x, float z, float turn = 135, Bearing? bearing = null)
    {
        site.People.Add(new(x, z), Radius);
        return Person(who, new(x, site.Land.Height(x, z), z), turn, bearing);
    }

    public static SceneObject Person(TypeCharacter who, Vector3 place, float turn = 135, Bearing? bearing = null)
    {
        var role = Role.Of(who);
        var person = new SceneObject(who.ToString()) { LocalPosition = place, LocalRotation = Euler.Of(turn) };
        var found = bearing ?? role.Bearing;
        person.Add<Creature>(body =>
        {
            body.Model = role.Model;
            if (found <= Bearing.Digging) body.Tool = role.Outfit.Tool;
            if (found == Bearing.Digging) body.Tool ??= HandProps.Sledge; // nobody works with bare hands
        });
        var animator = person.Add<Animator>(animator => animator.Controller = NpcStates.Machine);
        animator.SetInt(NpcStates.BearingValue, (int)found);
        animator.Play(found.ToString());
        person.Add<Demeanour>(manner =>
        {
            manner.Role = role;
            manner.Bearing = found;
        });
        if (found <= Bearing.Digging) person.MindsFights();
        if (found == Bearing.Tied) person.Add<Bonds>();
        person.Add<NavObstacle>(obstacle =>
        {
            obstacle.Radius = found == Bearing.Kneeling ? KneelingRadius : Radius;
            if (found is Bearing.Dead or Bearing.Hurt or Bearing.Lying) obstacle.Length = FromHipToHead; // nobody stands on them, or on their legs
        });
        person.Add<ResourceController>();
        if (found != Bearing.Dead) person.Mark(MarkerKind.Friend);
        return person;
    }

    /// <summary>For whoever is on his feet.</summary>
    private static void MindsFights(this SceneObject person)
    {
        person.GetOrAdd<TakesCover>();
        person.GetOrAdd<LeavesRoom>();
    }

    /// <summary>He was tied, sat or lay until now.</summary>
    public static void GetsUp(this SceneObject person)
    {
        person.Need<Demeanour>().Bearing = Bearing.Standing;
        person.MindsFights();
    }

    /// <summary>Lets the person make small talk, and hand out the quests of a line if he has one. A mark hangs over him while one is open.</summary>
    public static SceneObject Chats(this SceneObject person, string questLine = "")
    {
        person.Speaks<NPC_QuestObject>(person.Part().Who.ToString(), talk => talk.questLineName = questLine);
        if (questLine.Length == 0) return person;
        person.Add<TonyPickaxeController>(giver =>
        {
            giver.questLineName = questLine;
            giver.exclamationNote = person.Note();
        });
        return person;
    }

    /// <summary>Talking to him sends "StartInteraction" and its kin; quests and scripts do the rest.</summary>
    public static SceneObject Talks(this SceneObject person, string npcName, string questID) =>
        person.Speaks<NPC_BarObject>(npcName, talk => talk.questID = questID);

    /// <summary>Lets the person talk in a close-up, and be there only while that quest is active.</summary>
    public static SceneObject TalksDuring(this SceneObject person, string npcName, string questID) =>
        person.Speaks<NPC_EventObject>(npcName, talk => talk.questID = questID);

    /// <summary>The person obeys the messages of <see cref="Quest_NpcController"/>, and the place remembers where he stands.</summary>
    /// <param name="questID">The person is only there while this quest is active. Empty: always.</param>
    public static SceneObject Walks(this SceneObject person, string npcName, string questID = "")
    {
        person.Legs();
        person.Remembered(npcName);
        person.Add<NpcMovementController>();
        person.Add<Quest_NpcController>(npc =>
        {
            npc.npcName = npcName;
            npc.QuestID = questID;
        });
        return person;
    }

    /// <summary>Lets the person join the hero at a touch. He stays in this scene; see <see cref="Followers"/> for one who travels.</summary>
    public static QuestCharacterController Accompanies(this SceneObject person, string uniqueName, int damage = 0)
    {
        person.Tag = QuestCharacterController.AssistantTag;
        person.Need<Demeanour>().KeepsHandsFree = true;
        person.Legs();
        person.Remembered(uniqueName);
        person.Body(radius: 1.2f);
        person.Add<RagdollDie>();
        person.Add<BaseMovementController>(legs => legs.TurnSpeed = 10);
        var pockets = Containers.Corpse(person, $"{Trade.Clerk}");
        return person.Add<QuestCharacterController>(companion =>
        {
            companion.CanFollowMainCharacter = true;
            companion.CanFight = damage > 0;
            companion.HitDamage = damage;
            companion.AttackCount = 3;
            companion.LootContainer = pockets;
        });
    }

    /// <summary>Where a weapon lies in his right hand.</summary>
    public static SceneObject WeaponMount(this SceneObject person)
    {
        Matrix4x4.Decompose(person.Part().Model.Grip, out var scale, out var turn, out var grip);
        var mount = new SceneObject("WeaponMount", person) { LocalScale = scale };
        mount.Add<BoneAttachment>(hand =>
        {
            hand.Bone = Bone.HandR;
            hand.Place = grip;
            hand.Turned = turn;
        });
        return mount;
    }

    /// <summary>A mark that bobs over his head, switched off.</summary>
    public static SceneObject Note(this SceneObject over, float height = 2.45f)
    {
        var mark = Signs.Hidden(over, "Exclamation note", note, height).Object;
        mark.Add<UpDownMotion>(bob =>
        {
            bob.speed = 0.3f;
            bob.minHigh = -0.07f;
            bob.maxHigh = 0.07f;
        });
        mark.Add<GivesWayToTheTask>();
        return mark;
    }

    public static Role Part(this SceneObject person) => person.Need<Demeanour>().Role;

    internal static void Legs(this SceneObject person)
    {
        person.Need<NavObstacle>().Enabled = false;
        if (person.Get<NavAgent>() != null) return;
        person.Add<NavAgent>(agent =>
        {
            agent.Radius = Radius;
            agent.Speed = 4;
            agent.Acceleration = 24;
            agent.Priority = 80;
        });
    }

    internal static void Body(this SceneObject person, float radius) => person.Add<Collider>(shape =>
    {
        shape.Form = ColliderShape.Capsule(radius, MathF.Max(Height, 2 * radius));
        shape.Centre = new(0, Height / 2, 0);
        shape.IsVolume = true;
    });

    private static void Remembered(this SceneObject person, string uniqueName)
    {
        if (person.Get<LocationSavingObject>() == null) person.Add<LocationSavingObject>(saving => saving.UniqueName = uniqueName);
    }

    private static SceneObject Speaks<T>(this SceneObject person, string npcName, Action<T> setup) where T : NpcTalk, new()
    {
        var role = person.Part();
        person.Add<NPC_InteractionObject>(use => use.NameTerm = "NPCs/" + role.NameKey);
        person.Add<T>(talk =>
        {
            talk.npcName = npcName;
            talk.noTasksDialogueItems = role.SmallTalk;
            setup(talk);
        });
        return person;
    }
}

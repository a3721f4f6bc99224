using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;
using static Tavrel.Game.Characters.FollowerCharacterController;

namespace Tavrel.Game.Characters;

/// <summary>What a quest remembers of a follower, in the tag that is named by his id.</summary>
public sealed class NPC_follower_questSO : PlacedData
{
    public List<SaveItem> lootItems = [];
    public int health;
    public uint weaponID;
    public int weaponDurability;
    public List<WeaponModification> weaponInstalledMods = [];
    public int itemEquipNum = -1;
    public bool isDied;
    public MovmentState movmentState;
    public FollowerControlState followerState;
    public FollowerDeathState deathState;
    public string MessageText = "", MessageParameter = "";
    public List<string> PatrolMessagePoints = [];
    public int PatrolMessageStartPoint;
    public string MoveToMessagePoint = "";
    public bool enabledAsTarget;
    public int startHealth, patrolCurrentPoint;
    public bool exclamationSignVisible, canInteract = true;
}

/// <summary>Where a follower is, and all that it takes to make him again without the step of the quest that brought him.</summary>
public sealed class FollowerWhereabouts
{
    /// <summary>The tag of a follower's record begins with this, and ends with his id.</summary>
    public const string TagPrefix = "Whereabouts_";

    public string template = "", nameKey = "", scene = "";
    public Vector3 position;
    public bool isFollowing, useRagdoll, savePosition;
    public List<string> noQuestMessages = [];

    /// <summary>None for a follower who is not about, and for a tag that can't be read.</summary>
    public static FollowerWhereabouts? Of(Quest quest, string npcID) =>
        quest.GetTag(TagPrefix + npcID) is { Length: > 0 } text ? FollowerTags.Read<FollowerWhereabouts>(text) : null;
}

internal static class FollowerTags
{
    public static T? Read<T>(string text) where T : class
    {
        try
        {
            return JsonHelper.ReadRecord<T>(text);
        }
        catch (System.Text.Json.JsonException error)
        {
            StoredRecord.KeepDamaged(QuestJournal.Key, $"A follower in it begins anew: {error.Message}");
            return null;
        }
    }
}

using Tavrel.Game.Core;

namespace Tavrel.Game.Locations;

public enum MovmentState { Idle, RunToPoint, WalkToPoint, FollowForCharacter, Patrolling }

/// <summary>What is remembered of people who have a part in a quest.</summary>
public sealed class NPC_questSO : PlacedData
{
    public List<SaveItem> lootItems = [];
    public int itemEqupNum;
    public bool isDied;
    public MovmentState movmentState;
    public string movementTarget = "";
}

public sealed class NPC_decorator_questSO : BaseLocationDataSO
{
    public bool isActive;
}

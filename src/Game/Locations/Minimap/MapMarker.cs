using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;

namespace Tavrel.Game.Locations;

/// <summary>Shows its object on the map. The short way to one is <see cref="MarkerKinds.Mark"/>.</summary>
public class MapMarker : Component
{
    /// <summary>The later ones lie on top.</summary>
    public enum CategoryOfMarkers { floor, other, backgroundOfMachineTools, machineTools, loot, fence, wall, door, zombie, roof }

    private const float LeastTurn = 10;

    public static readonly SKColor questGreen = new(62, 227, 10);

    private MapCanvasController? map;
    private bool isNear;

    public CategoryOfMarkers markerCategory = CategoryOfMarkers.other;

    /// <summary>What the sheet's legend explains it as; none for a landmark, which has its name.</summary>
    public MarkerKind? Kind;

    /// <summary>An interface icon; without one it is a dot, or a bar that lies as its object does if it has a <see cref="markerSizeY"/>.</summary>
    public string? markerSprite;

    /// <summary>The term of a landmark's name. Only the large map shows landmarks, and from any distance.</summary>
    public string? title;

    /// <summary>There is only something to look at.</summary>
    public bool IsASight;

    internal string? TitleWords => title != null && Translations.Find(title) is { Length: > 0 } name ? char.ToUpperInvariant(name[0]) + name[1..] : null;

    /// <summary>
    /// What stands beside it on the large map where there is room, and always under the pointer. Without one, that is what the prompt calls it.
    /// </summary>
    public string? Caption
    {
        get => field ?? (title != null ? TitleWords : Object.Get<EnemyCharacterController>()?.KindName ?? Object.GetInChildren<InteractionObject>()?.Title);
        set;
    }

    /// <summary>Whether the marker's name is printed even where it hides something.</summary>
    public bool IsAlwaysNamed;

    /// <summary>Whether the marker's name is only shown under the pointer.</summary>
    public bool IsOneOfMany = true;

    public SKColor markerColor = Palette.Bone;
    public float markerSize = 6.5f, markerSizeY;

    /// <summary>Whether the marked thing moves: then the map follows it in every frame.</summary>
    public bool UpgratePosition;

    /// <summary>Whether the mark turns with its object. A dot then has a point that shows where it is heading.</summary>
    public bool UpgrateRotation;

    /// <summary>Whether the mark's sizes are metres along its object's x and z, as for a wall, floor or roof, which it covers on the map.</summary>
    public bool IsInMetres;

    /// <summary>A ring grows out of it again and again.</summary>
    public bool isAnimated;

    /// <summary>If it was shown, it comes back when its object is switched on again.</summary>
    public bool enableReShowing;

    /// <summary>The hero's arrow leads to it: a small one beside the mark says so.</summary>
    public bool IsFollowed { get; set => Change(ref field, value); }

    /// <summary>It is of a task whose card isn't in view, so the small map shows it smaller and paler than the one that is.</summary>
    public bool IsAside { get; set => Change(ref field, value); }

    /// <summary>Whether the mark is shown at any distance. Beyond the small map its icon waits at the rim.</summary>
    public bool NotDisable;

    /// <summary>Whether the mark is shown at all, if the hero is near enough.</summary>
    public bool isActive;

    public bool isInit => map is not null;
    public SKColor Color => IsOfQuest ? questGreen : markerColor;

    /// <summary>Whether the thing gives what a task asks for. The large map shows such from any distance.</summary>
    public bool IsOfQuest { get; private set; }

    /// <summary>Where the map has it.</summary>
    public Vector3 LastPosition { get; private set; }

    /// <summary>Where its object looked when the map last asked, clockwise from the north.</summary>
    public float Heading { get; private set; }

    protected virtual float Facing => Object.Yaw;

    public bool isVisible() => isInit && isActive && IsActive && (isNear || NotDisable);

    /// <summary>Whether the large map shows it. That has all that a task is about, and all that the hero has at home.</summary>
    public bool IsOnTheSheet => isVisible() || (IsOfQuest || Kind == MarkerKind.Quest || IsAtHome) && isInit && isActive && IsActive;

    private bool IsAtHome => Kind is MarkerKind.Loot or MarkerKind.Bench && Scenes.Active.Name == nameof(SceneName.Home);

    public void show()
    {
        isActive = true;
        if (!isInit) Init();
        LastPosition = Position;
        Heading = Facing;
        map?.Changed();
    }

    public void hide()
    {
        isActive = false;
        map?.Changed();
    }

    public void SetGreenColorMarkerToQuest() => SetOfQuest(true);
    public void ResetColorMarkerToQuest() => SetOfQuest(false);

    /// <summary>Joins the map, if the scene has one.</summary>
    public void Init()
    {
        if (isInit || !IsActive || (map = MapCanvasController.Instance) is null) return;
        LastPosition = Position;
        Heading = Facing;
        map.SetMarker(this);
    }

    /// <summary>Takes its place anew. True if the map looks different now.</summary>
    internal bool Follow(Vector3 hero, float sight, float leastStep)
    {
        bool was = isVisible();
        isNear = Vector3.DistanceSquared(Position, hero) < sight * sight;
        bool hasMoved = Vector3.DistanceSquared(Position, LastPosition) > leastStep * leastStep;
        if (hasMoved) LastPosition = Position;
        bool hasTurned = UpgrateRotation && MathF.Abs(Euler.Between(Heading, Facing)) > LeastTurn;
        if (hasTurned) Heading = Facing;
        return isVisible() != was || was && (hasMoved || hasTurned);
    }

    protected override void Started()
    {
        if (isActive) Init();
    }

    protected override void SwitchedOn()
    {
        if (isActive && MapCanvasController.Instance?.Object.Scene == Object.Scene) show();
    }

    protected override void SwitchedOff()
    {
        isActive &= enableReShowing;
        map?.Changed();
    }

    protected override void Destroyed() => map?.Remove(this);

    private void Change(ref bool sign, bool value)
    {
        if (sign == value) return;
        sign = value;
        map?.Changed();
    }

    private void SetOfQuest(bool value)
    {
        if (IsOfQuest == value) return;
        IsOfQuest = value;
        map?.Changed();
    }
}

/// <summary>Of somebody whom a scene moves about, and whose figure may look another way than it goes.</summary>
public sealed class MapMarkerTimelineNPC : MapMarker
{
    /// <summary>Degrees, clockwise.</summary>
    public int rotateOffset;

    protected override float Facing => Object.Yaw + rotateOffset;
}

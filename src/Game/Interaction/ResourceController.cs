using Tavrel.Game.Building;
using Tavrel.Game.Characters;

namespace Tavrel.Game.Interaction;

/// <summary>Outlines a thing or a character while it is the hero's target.</summary>
public sealed class ResourceController : Component
{
    private readonly List<IVisible> marked = [];
    private bool off, isOverlooked;

    /// <summary>What is outlined, with all below it. By default the whole object.</summary>
    public SceneObject? outlined;

    /// <summary>What the player sees of it.</summary>
    public SceneObject Picture => outlined.OrNone() ?? Object;

    /// <summary>What was last asked for, also after the mark has been switched off.</summary>
    public bool isActiveMark { get; private set; }

    /// <summary>It remains the hero's target, but its outline lies over nobody who fights.</summary>
    public bool IsOverlooked
    {
        set
        {
            if (isOverlooked == value) return;
            isOverlooked = value;
            Show(IsOutlined);
        }
    }

    private bool IsOutlined => isActiveMark && !off && !isOverlooked;

    public void Marked(bool state)
    {
        if (isActiveMark == state) return;
        isActiveMark = state;
        Show(IsOutlined);
        RepairBuildingBtnController.Follow(state ? Object.Get<BuildingController>() : null);
    }

    /// <summary>Outlines it for a moment, though the hero means somebody else.</summary>
    public void ShowFor(float seconds)
    {
        if (isActiveMark || off) return;
        Show(true);
        After(seconds, () => Show(IsOutlined));
    }

    /// <summary>Never outlines the thing again, unless <see cref="SetOn"/> is called: it is used up.</summary>
    public void SetOff()
    {
        off = true;
        Show(false);
    }

    public void SetOn()
    {
        off = false;
        Show(IsOutlined);
    }

    protected override void SwitchedOff() => Marked(false);

    private void Show(bool isShown)
    {
        foreach (var part in marked) part.IsMarked = false;
        marked.Clear();
        if (isShown) Picture.GetAllInChildren(marked);
        // Signs round it and the fire of its gun are no part of it.
        marked.RemoveAll(static part => part is Component { Object.Layer: PhysicsQuery.HiddenLayer });
        var kind = KindOfOutline();
        foreach (var part in marked)
        {
            part.IsMarked = true;
            part.Outline = kind;
        }
    }

    private OutlineKind KindOfOutline()
    {
        if (Object.Get<ContainerObject>() != null) return OutlineKind.Find;
        if (Object.Get<BaseCharacterController>() != null)
            return Object.Get<InteractionObject>() != null ? OutlineKind.Friend : OutlineKind.Foe;
        if (Object.Get<InteractionObject>() is PlantObject or StruckObject) return OutlineKind.Plant;
        return OutlineKind.Find;
    }
}

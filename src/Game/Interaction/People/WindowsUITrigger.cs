using Tavrel.Game.Core;

namespace Tavrel.Game.Interaction;

/// <summary>What the counters of the alchemist and the medic need of their supply quests.</summary>
public interface ISupplyQuests
{
    /// <summary>Whether that person's supply quest has begun.</summary>
    bool IsAsking(TypeCharacter character);

    /// <summary>Makes him the current one, and shows the window that both share.</summary>
    void ShowWindow(TypeCharacter character);

    void Alerts(TypeCharacter character);
}

public interface ISmithWindow
{
    void Show();
}

/// <summary>Opens the window of the alchemist, the medic or the smith, by the name of its object.</summary>
public sealed class WindowsUITrigger : InteractionObject
{
    public const string Alchemist = "AlchemistNPC", Medic = "MedicNPC", Smith = "SmithNPC";

    /// <summary>Like every other counter.</summary>
    public WindowsUITrigger() => interactionType = InteractionType.Chest;

    private TypeCharacter Supplier => Object.Name == Medic ? TypeCharacter.Medic : TypeCharacter.Alchemist;

    /// <summary>Whoever keeps the counter has asked for something.</summary>
    public bool HasRequest => Object.Name is Alchemist or Medic && World.Find<ISupplyQuests>()?.IsAsking(Supplier) == true;

    protected override void Used()
    {
        if (Object.Name == Smith) World.Find<ISmithWindow>(inactiveToo: true)?.Show();
        else if (HasRequest) World.Find<ISupplyQuests>()!.ShowWindow(Supplier);
        else if (Object.Name is Alchemist or Medic) NPCAlertTrigger(); // who hasn't asked yet does so now
    }

    public void NPCAlertTrigger() => World.Find<ISupplyQuests>()?.Alerts(Supplier);
}

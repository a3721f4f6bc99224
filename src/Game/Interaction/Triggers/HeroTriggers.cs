using Kestrin.Holdfast;
using Tavrel.Game.Hero;
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Game.Interaction;

/// <summary>Acts each time the hero walks into the volume beside it, and remembers nothing.</summary>
public abstract class HeroTrigger : Component
{
    protected const string NeedInstruments = "EventShowMessage/Message_NeedInstruments";

    protected abstract void HeroEntered();

    protected virtual void HeroLeft() { }

    protected static void Warn(string term) => InventoryManager.langDatabase.collectionFull.Show("", "", Translations.Format(term));

    protected sealed override void VolumeEntered(Collider other)
    {
        if (other.Object.Tag == "Player") HeroEntered();
    }

    protected sealed override void VolumeLeft(Collider other)
    {
        if (other.Object.Tag == "Player") HeroLeft();
    }
}

public sealed class SendMessageOnTrigger : HeroTrigger
{
    public string[] messages = [];

    protected override void HeroEntered()
    {
        foreach (string message in messages) QuestBus.Send(this, message);
    }
}

public sealed class SetActiveObjectOnTrigger : HeroTrigger
{
    public bool active;
    public SceneObject?[] objects = [];

    protected override void HeroEntered()
    {
        foreach (var thing in objects) thing.OrNone()?.SetActive(active);
    }
}

/// <summary>
/// The body above it can only be burnt by a hero who carries a canister. Whoever comes without one is told so, once in a visit. If he could read it in
/// peace, the mark over the body is gone until he brings one.
/// </summary>
public sealed class TriggerNeedGasCanister : HeroTrigger
{
    private const float SecondsBetweenLooks = 0.5f, Near = 6;

    private static readonly PerRun<Scene?> toldIn = new(() => null);

    private bool isTold;

    protected override void Started() => Every(SecondsBetweenLooks, Look, first: 0);

    protected override void HeroEntered()
    {
        if (Object.GetInParent<BurnBodyObject>() is { IsUntouched: true } && !HasCanister)
        {
            if (toldIn.Value != Scenes.Active)
                InventoryManager.langDatabase.collectionFull.ShowWhile(IsHeroNear, "", "", Translations.Format("EventShowMessage/Message_NeedGasCanister"));
            toldIn.Value = Scenes.Active;
            isTold |= !PlayerMainCharacterController.HasHunters;
        }
        Look();
    }

    private bool IsHeroNear() => !IsDestroyed && PlayerMainCharacterController.Instance is { } hero && Vector3.Distance(hero.Position, Position) < Near;

    private static bool HasCanister => InventoryManager.FindItemInventory(Resources_GasCanister) != null;

    private void Look()
    {
        if (Object.GetInParent<BurnBodyObject>() is not { IsUntouched: true } body) return;
        body.CanInteract = HasCanister;
        body.look.marker?.SetActive(body.CanInteract || !isTold);
    }
}

/// <summary>Warns a hero who has no tool for the thing above it.</summary>
public sealed class TriggerNeedInstruments : HeroTrigger
{
    protected override void HeroEntered()
    {
        if (Object.GetInParent<InteractionObject>() is { } thing && PlayerMainCharacterController.Instance?.CanInteract(thing) == false)
            Warn(NeedInstruments);
    }
}

/// <summary>Warns a hero who has neither axe nor pickaxe.</summary>
public sealed class TriggerNeedPickAxe : HeroTrigger
{
    private static readonly ItemName[] tools =
    [
        Weapons_FireAxe, Weapons_FirePick, Weapons_Titaniumax, Weapons_Titaniumax2, Weapons_Titaniumpickaxe, Weapons_Titaniumpickaxe2,
        Weapons_Steelax, Weapons_Steelax2, Weapons_Steelpickaxe, Weapons_Steelpickaxe2, Weapons_Copperax, Weapons_Copperpickaxe,
        Weapons_IronAx, Weapons_IronPickaxe, Weapons_BoneHammer, Weapons_BoneAx, Weapons_Hatchet,
    ];

    protected override void HeroEntered()
    {
        bool holdsOne = InventoryManager.GetCurrentEquippableItem(EquipmentName.Weapon) is { } held && tools.Contains((ItemName)held.ID);
        if (!holdsOne && InventoryManager.FindItemInventory(tools) == null) Warn(NeedInstruments);
    }
}

/// <summary>Warns a hero who has no room for what lies above it, or no empty slot at all.</summary>
public sealed class TriggerWithFullInventory : HeroTrigger
{
    protected override void HeroEntered()
    {
        bool hasRoom = Object.GetInParent<PickUpObject>() is { } find
            ? find.PickUpItems.TrueForAll(entry => InventoryManager.CanAddItemLight(entry.pickupItem))
            : InventoryManager.GetCountEmptySlotsInventory() > 0;
        if (!hasRoom) Warn(InteractionObject.BagIsFull);
    }
}

using Kestrin.Holdfast;
using Tavrel.Game.Hazards;
using Tavrel.Game.Interaction;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Quests;

/// <summary>The repair stops a leak of gas.</summary>
public sealed class MementoMori_RQH_State3Action : RepairQuestHelper_State3Action
{
    public TrapDamage? Trap;
    public ParticleEmitter? GasCloud, GasStream;

    public override void Action()
    {
        Trap.OrNone()?.applyDamage = false;
        GasCloud.OrNone()?.Stop();
        GasStream.OrNone()?.Stop();
        GasStream.OrNone()?.Object.Get<SoundSource>()?.Stop();
    }
}

/// <summary>Stands on what is repaired, somewhere below the script that keeps its step.</summary>
public sealed class MementoMoriOnApplyInteraction : EventOnApplyInteraction
{
    public override void OnApply() => Object.GetInParent<CargoShipRepairQuestHelper>()?.Finish();
}

/// <summary>Puts a gas mask among the things of a late laboratory worker, or into any container of the place.</summary>
public sealed class MementoMoriHelper : QuestScript
{
    public const string Laborant = "Laborant_1(Clone)";

    public int GasMask = (int)ItemName.Clothes_GasMask;

    protected override Listening Listens => Listening.FromCreation;

    public void AddGasMask() => StartRoutine(WhenLaidOut(things => things.Find(thing => thing.Object.Name == Laborant)));

    public void AddGasMaskRandom() => StartRoutine(WhenLaidOut(things => Chance.Of(things.FindAll(thing => thing is ContainerObject))));

    protected override void Describe()
    {
        On("MementoMori", "GasMaskStatic").Do(AddGasMask);
        On("MementoMori", "GasMaskRandom").Do(AddGasMaskRandom);
    }

    /// <summary>A box that has one already gets no second.</summary>
    private IEnumerator<Wait> WhenLaidOut(Func<List<InteractionObject>, InteractionObject?> choose)
    {
        while (LocationManager.Instance is not { isInitializationCompleted: true }) yield return Wait.Seconds(0.5f);
        while (LocationSettings.Instance is not { Interactables.Count: > 0 }) yield return Wait.Seconds(2);
        var chosen = choose([.. LocationSettings.Instance!.Interactables]);
        if (chosen.OrNone()?.Object.GetInChildren<BoxTrigger>() is not { } box || box.ExistItem(GasMask)) yield break;
        box.AddItem(GasMask, 1);
        chosen!.CanInteract = true;
        (chosen as ContainerObject)?.Save();
    }
}

using Kestrin.Holdfast;
using Tavrel.Game.Hazards;
using Tavrel.Game.Interaction;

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
public sealed class MementoMoriHelper : LaboratoryScript
{
    public int GasMask = (int)ItemName.Clothes_GasMask;

    public void AddGasMask() => PutIntoLocker(GasMask);

    public void AddGasMaskRandom() => Put(GasMask, things => Chance.Of(things.FindAll(thing => thing is ContainerObject)));

    protected override void Describe()
    {
        On("MementoMori", "GasMaskStatic").Do(AddGasMask);
        On("MementoMori", "GasMaskRandom").Do(AddGasMaskRandom);
    }
}

using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Interaction;

/// <summary>Set off by a use, it counts down its interaction time, blows up and tells the quests. Nothing stops the countdown.</summary>
public abstract class ExplosiveObject : InteractionObject
{
    public ExplosionLook look = new();

    protected ExplosiveObject()
    {
        interactionType = InteractionType.Interacting;
        IgnoreAuto = IsRisky = true;
    }

    public bool IsUntouched { get; private set; }

    protected abstract string Message { get; }
    protected virtual float SecondsUntilMessage => 1.2f;
    protected virtual bool IsIntactAtStart => true;

    protected override void Used()
    {
        if (CanInteract && IsUntouched) StartRoutine(ExplodeCar());
    }

    protected virtual void ShakeCamera() => CameraController.Instance?.DoShake();

    protected virtual void SendPickupExplodedMess() => QuestBus.Send(this, Message);

    protected override void Created()
    {
        CanInteract = IsUntouched = IsIntactAtStart;
        look.Show(IsUntouched);
    }

    private IEnumerator<Wait> ExplodeCar()
    {
        CanInteract = IsUntouched = false;
        look.CountDown(InteractionTime);
        yield return Wait.Seconds(InteractionTime);
        look.Detonate();
        ShakeCamera();
        yield return Wait.Seconds(SecondsUntilMessage);
        SendPickupExplodedMess();
    }
}

/// <summary>Intact for as long as its key is stored; the quest that arms it writes the key.</summary>
public abstract class ArmedExplosiveObject(string key) : ExplosiveObject
{
    public string ppKey = key;

    protected override bool IsIntactAtStart => PlayerPrefsExtend.HasKey(ppKey);

    /// <summary>The key goes together with the message: a wreck of which the quest never heard could not be blown up again.</summary>
    protected override void SendPickupExplodedMess()
    {
        PlayerPrefsExtend.DeleteKey(ppKey);
        base.SendPickupExplodedMess();
    }
}

public sealed class CarExplodeObject() : ArmedExplosiveObject(Armed)
{
    public const string Armed = "E_UM_LRM_PickupNotExploded";

    protected override string Message => "PickupExploded:" + Object.Name.Replace("(Clone)", "");
}

public sealed class RoadblockExplodeObject() : ArmedExplosiveObject(Armed)
{
    public const string Armed = "RoadBlockNotExploded";

    protected override string Message => "RoadBlockExploded";
}

/// <summary>A rockfall. It is back on every visit, unless the scene leaves it out.</summary>
public sealed class KarstCaveExplodeObject : ExplosiveObject
{
    protected override string Message => "KarstCaveRock:Exploded";
    protected override float SecondsUntilMessage => 0.01f;

    protected override void ShakeCamera() => CameraController.Instance?.DoShakeForTutorial();
}

/// <summary>A body that is burnt so that it needn't come back. Its ashes lie there at every later visit.</summary>
public sealed class BurnBodyObject : ExplosiveObject
{
    /// <summary>Without a canister it can't be used.</summary>
    public override (string Term, ItemName? Item)? Lack => IsUntouched && !CanInteract ? ("Refusal/Canister", ItemName.Resources_GasCanister) : null;

    private string BurntKey => $"Burnt_{Object.Scene.Name}_{Name}";

    protected override string Message => "Body:Burnt";
    protected override bool IsIntactAtStart => !PlayerPrefsExtend.HasKey(BurntKey);

    protected override void SendPickupExplodedMess()
    {
        PlayerPrefsExtend.SetInt(BurntKey, 1);
        Status.Instance?.AddQuestMessage("EventShowMessage/Message_BodyBurnt");
        base.SendPickupExplodedMess();
    }

    protected override void ShakeCamera() { }
}

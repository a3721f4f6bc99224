using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;
using Tavrel.Inventory;

namespace Tavrel.Game.Raids;

/// <summary>Rings when it is pulled, and by itself when raiders come.</summary>
public sealed class AlarmBellObject() : ServiceObject(InteractionTypeIcons.Hand_PickUp)
{
    public SoundClip? sound;

    protected override float UseRange => MaximumInteractionDistance;

    public void Ring() => SoundSource.PlayAt(sound, Position);

    protected override void Serve() => Ring();
}

/// <summary>Listening to the jammer tells how long it will go on humming.</summary>
public sealed class SignalJammerObject() : ServiceObject(InteractionTypeIcons.Hand_PickUp)
{
    protected override float UseRange => MaximumInteractionDistance;

    protected override void Serve() => Status.Instance?.AddQuestMessage(!EventsReturnStolenController.isJammerActive ? "Raiders/Jammer/Silent"
        : Translations.Fill(Translations.Format("Raiders/Jammer/Hums"),
            ("time", UtilityDateTime.Clock(PlayerPrefsExtend.GetDate(CraftingLayout.GeneratorKey) - GameManager.CurrentDate))));
}

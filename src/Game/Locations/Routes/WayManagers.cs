using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Locations;

/// <summary>Of several ways through a place, one is open.</summary>
public abstract class WayManager : Component
{
    /// <summary>The number of the way that was last read or drawn.</summary>
    public int EventIntForeWay { get; protected set; }

    protected static void OpenOnly(int index, params ReadOnlySpan<SceneObject> ways)
    {
        if (index < 0 || index >= ways.Length) return;
        for (int i = 0; i < ways.Length; i++) ways[i].SetActive(i == index);
    }
}

/// <summary>The laboratory's way is chosen by a quest, and stored.</summary>
public sealed class CargoLabWayManager : WayManager, IQuestListener
{
    private const string Key = "LaboratoryWay";

    public SceneObject RedWay = null!, YellowWay = null!, GreenWay = null!;

    public void ChangeWay(int way)
    {
        PlayerPrefsExtend.SetInt(Key, way);
        OpenOnly(way == 0 ? 0 : way - 1, RedWay, YellowWay, GreenWay);
    }

    public void Heard(QuestMessage message)
    {
        if (int.TryParse(message.Parameter, out int way)) ChangeWay(way);
        else Log.Info("Wrong parametr type");
    }

    protected override void Created()
    {
        QuestBus.Listen(this, "ChangeWay");
        ChangeWay(EventIntForeWay = PlayerPrefsExtend.GetInt(Key));
    }

    protected override void SwitchedOff() => QuestBus.Leave(this);
}

/// <summary>The bunker's way is drawn once, and kept until the map deletes its key.</summary>
public sealed class MilitaryBunkerWayManager : WayManager
{
    private const string Key = "MilitaryBunkerWay";

    public SceneObject RedWay = null!, YellowWay = null!, GreenWay = null!;

    protected override void Created()
    {
        if (PlayerPrefsExtend.GetInt(Key) == 0) PlayerPrefsExtend.SetInt(Key, Chance.Range(1, 4));
        EventIntForeWay = PlayerPrefsExtend.GetInt(Key);
        OpenOnly(EventIntForeWay - 1, RedWay, YellowWay, GreenWay);
    }
}

/// <summary>The way over the ship's deck is drawn at every visit.</summary>
public sealed class Cargo_Ship_Outside_WayManager : WayManager
{
    public SceneObject RedWay = null!, GreenWay = null!, BlackWay = null!, WhiteWay = null!, OrangeWay = null!, PinkWay = null!;

    protected override void Created() => OpenOnly(EventIntForeWay = Chance.Range(0, 6), RedWay, GreenWay, BlackWay, WhiteWay, OrangeWay, PinkWay);
}

/// <summary>The laboratory is barred until a quest opens it.</summary>
public sealed class EnterToLabManager : QuestScript
{
    private const string Key = "ShowLabEnter";

    public SceneObject? EnterObstracles;

    protected override Listening Listens => Listening.FromCreation;

    protected override void Describe()
    {
        AtCreation.If(() => PlayerPrefsExtend.GetInt(Key) == 1).Hide(EnterObstracles);
        On(Key).Hide(EnterObstracles).Do(() => PlayerPrefsExtend.SetInt(Key, 1));
    }
}

/// <summary>At the end of a way, it opens the short way back.</summary>
public sealed class OffBoxInWayEnd : HeroTrigger
{
    public SceneObject? OffBox;

    protected override void HeroEntered() => OffBox.OrNone()?.SetActive(false);
}

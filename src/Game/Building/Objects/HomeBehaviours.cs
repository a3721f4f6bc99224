using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interaction;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Building;

/// <summary>Keeps a part moving while the generator has fuel.</summary>
public sealed class SignalJammerController : Component
{
    public Component anim = null!;

    protected override void Started() =>
        Every(3, () => anim.Enabled = GameManager.CurrentDate < PlayerPrefsExtend.GetDate("GeneratorTime"), first: 0);
}

/// <summary>Once it stands, the map shows the neighbours.</summary>
public sealed class ImprovedRadioController : Component
{
    protected override void Started() => PlayerPrefsX.SetBool("isRadioImproved", true);
}

/// <summary>Turns the piles under a floor to another angle than the last one.</summary>
public sealed class FloorController : Component
{
    private const string Key = "pileRotation";

    public SceneObject piles = null!;
    public int[] pilesRotation = [0, 90, 180, 270];

    protected override void Started()
    {
        int last = PlayerPrefsExtend.GetInt(Key), angle = Random.Shared.GetItems(Array.FindAll(pilesRotation, other => other != last), 1)[0];
        PlayerPrefsExtend.SetInt(Key, angle);
        piles.LocalRotation = Euler.Of(angle);
    }
}

/// <summary>Keeps what a place has put somewhere on top of whatever floor the player builds there.</summary>
public sealed class StandsOnFloor : Component
{
    protected override void Frame()
    {
        float height = BuildingAssistant.Instance?.HeightAt(Position) ?? 0;
        if (Position.Y != height) Position = Position with { Y = height };
    }
}

/// <summary>Shows one of several heaps of debris.</summary>
public sealed class ModelRandomizer : Component
{
    public const string Folder = "RandomHomeDebris/";

    private SceneObject? shown;

    public string[] ModelNames = [];

    protected override void SwitchedOn()
    {
        if (ModelNames.Length == 0) return;
        string key = Folder + Chance.Of(ModelNames);
        shown.OrNone()?.Destroy();
        shown = Catalogue.Template(key)?.Copy(Object);
        if (shown != null) Object.Get<MiningObject>()?.ObjectReplace = key + "_anim";
    }
}

/// <summary>Covers a room until the door to it is opened, and fades then.</summary>
public sealed class HiddenRoom : Component
{
    private const float Seconds = 0.4f;

    public void OpenRoom()
    {
        var covers = Object.GetAllInChildren<Prop>();
        StartRoutine(Fade());

        IEnumerator<Wait> Fade()
        {
            for (float part = 0; part < 1; part += GameTime.Delta / Seconds)
            {
                foreach (var cover in covers) cover.Fade = part;
                yield return Wait.Frame;
            }
            Object.Destroy();
        }
    }
}

/// <summary>Puts the hero where it stands when it appears.</summary>
public sealed class CarpetHeroRelocate : Component
{
    protected override void Started()
    {
        if (PlayerMainCharacterController.Instance != null && BuildingAssistant.Instance is { isBuildingMode: false }) Traveller.Place(Position);
    }
}

namespace Tavrel.Game.Interface;

/// <summary>Tells the player in plain words when the progress on disk needed help, or can't be written. Belongs on a canvas.</summary>
public sealed class StorageNotice : Component
{
    private const float SecondsToRead = 14;

    /// <summary>What has stood long enough to be read. Until then the notice of the next scene says it again.</summary>
    private static readonly PerRun<StorageTrouble> told = new(() => StorageTrouble.None);

    private StorageTrouble shown;
    private Surface plate = null!;
    private Label words = null!;

    protected override void Created()
    {
        plate = this.Put<Surface>("StorageNotice", surface => surface.Opacity = .9f);
        plate.Object.Area().Place(Side.Top, 0, -Gap.Screen, 620, 84);
        plate.Put<Picture>("Sign", picture => { picture.Image = "warning"; picture.Color = Palette.Amber; }).Object.Area().At(20, 28, 28, 28);
        words = plate.Put<Label>("Words", label => label.Wraps = true);
        words.Object.Area().Fill(left: 66, top: 12, right: 20, bottom: 12);
        plate.Object.SetActive(false);
    }

    protected override void Started() => MessageRoom.Instance?.Add(plate.Area, goesUp: false);

    protected override void Frame()
    {
        var trouble = Preferences.Trouble == told.Value ? StorageTrouble.None : Preferences.Trouble;
        if (trouble == shown) return;
        shown = trouble;
        StopRoutines();
        plate.Object.SetActive(shown != StorageTrouble.None);
        if (shown == StorageTrouble.None) return;
        words.Term = "Hud/" + shown;
        if (shown != StorageTrouble.CannotWrite) StartRoutine(HideLater());
    }

    private IEnumerator<Wait> HideLater()
    {
        yield return Wait.RealSeconds(SecondsToRead);
        told.Value = shown;
    }
}

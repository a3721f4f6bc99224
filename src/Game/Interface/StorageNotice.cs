namespace Tavrel.Game.Interface;

/// <summary>Tells the player in plain words when the progress on disk needed help, or can't be written. Belongs on a canvas.</summary>
public sealed class StorageNotice : Component
{
    private const float SecondsToRead = 14;

    private static readonly PerRun<StorageTrouble> told = new(() => StorageTrouble.None);

    private Surface plate = null!;
    private Label words = null!;

    protected override void Created()
    {
        plate = this.Put<Surface>("StorageNotice", surface => surface.Opacity = .9f);
        plate.Object.Area().Place(Side.Top, 0, -Gap.Screen, 620, 84);
        plate.Put<Picture>("Sign", picture => (picture.Image, picture.Color) = ("warning", Palette.Amber)).Object.Area().At(20, 28, 28, 28);
        words = plate.Put<Label>("Words", label => label.Wraps = true);
        words.Object.Area().Fill(left: 66, top: 12, right: 20, bottom: 12);
        plate.Object.SetActive(false);
    }

    protected override void Frame()
    {
        if (Preferences.Trouble == told.Value) return;
        told.Value = Preferences.Trouble;
        StopRoutines();
        plate.Object.SetActive(told.Value != StorageTrouble.None);
        if (told.Value == StorageTrouble.None) return;
        words.Term = "Hud/" + told.Value;
        if (told.Value != StorageTrouble.CannotWrite) StartRoutine(HideLater());
    }

    private IEnumerator<Wait> HideLater()
    {
        yield return Wait.RealSeconds(SecondsToRead);
        plate.Object.SetActive(false);
    }
}

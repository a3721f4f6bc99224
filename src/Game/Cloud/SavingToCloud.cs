namespace SaveToCloud;

/// <summary>A small sign on the HUD while a copy is written. It stays, in red, when that has failed.</summary>
public sealed class SavingToCloud : Component
{
    private const float SecondsBetweenLooks = .5f;

    public Picture logo = null!;

    protected override void Started() => Every(SecondsBetweenLooks, () =>
    {
        var status = CloudSaveController.Status;
        logo.Object.SetActive(status is SavingStatus.InProcessing or SavingStatus.Error);
        logo.Color = status == SavingStatus.Error ? Palette.Bad : Palette.Dust;
    });
}

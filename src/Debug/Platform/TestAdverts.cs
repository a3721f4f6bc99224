/*
 * Shows a prompt in place of an advert; the task gives true when the countdown ends, and false on
 * Skip, on Escape or if another is still showing.
 */
namespace Tavrel.Debug;

/// <summary>An advert that counts down five seconds, and can be broken off.</summary>
internal sealed class TestAdverts(SceneObject layer) : IAdverts
{
    private const int Seconds = 5;
    private Label? showing;

    public bool IsReady(Advert kind) => showing == null;

    public Task<bool> Show(Advert kind)
    {
        if (!IsReady(kind)) return Task.FromResult(false);
        var watched = new TaskCompletionSource<bool>();
        showing = DebugPrompt.Show(layer, "Test advert", "", ("Skip", () => watched.SetResult(false)));
        showing.StartRoutine(CountDown(showing, watched));
        return watched.Task;
    }

    private static IEnumerator<Wait> CountDown(Label text, TaskCompletionSource<bool> watched)
    {
        for (int left = Seconds; left > 0; left--)
        {
            text.Text = $"Nothing is advertised. {left} s";
            yield return Wait.RealSeconds(1);
        }
        watched.SetResult(true);
        // The countdown removes the veil itself instead of answering, because Skip would set the
        // result a second time, which throws.
        text.Object.GetInParent<ClosesWithEscape>()!.Object.Destroy();
    }
}

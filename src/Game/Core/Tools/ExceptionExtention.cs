namespace Tavrel.Game.Core;

/// <summary>Reports a failure that was dealt with, one frame later, while its caller goes on.</summary>
public sealed class ExceptionExtention : Component
{
    private static readonly InstanceHolder<ExceptionExtention> only = new();

    public static ExceptionExtention Instance => only.Value ??= new SceneObject(nameof(ExceptionExtention)).Add<ExceptionExtention>();

    public static void ShowException(string message, Exception error) => Instance.StartRoutine(Report(message, error));

    private static IEnumerator<Wait> Report(string message, Exception error)
    {
        yield return Wait.Frame;
        throw new InvalidOperationException($"{new string('_', 31)}\n{message}\n{error.StackTrace}", error);
    }
}

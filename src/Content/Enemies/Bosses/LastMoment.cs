namespace Tavrel.Content.Enemies;

/// <summary>
/// Whoever has a name of his own doesn't fall as others do: for a moment time goes slowly, the view keeps him with the hero, and his name stays with a last word.
/// It changes no outcome.
/// </summary>
internal sealed class LastMoment : Component
{
    private const float SlowSeconds = 0.7f, Pace = 0.35f, Seen = 1.5f, Named = 2.6f, Near = 12, Weight = 1;

    protected override void Started() => Object.Need<BaseCharacterController>().OnDeath += End;

    private void End(BaseCharacterController fallen)
    {
        if (PlayerMainCharacterController.Instance is not { IsDead: false } hero || Vector3.Distance(hero.Position, Position) > Near) return;
        string key = "Fight/End/" + ((EnemyCharacterController)fallen).LocalizationNameKey;
        Status.Instance?.EnemyPanel?.ShowEnd(fallen, Translations.Find(key) ?? Translations.Format("Fight/End"), Named);
        CameraController.Instance?.Witness(Position, Seen - CameraController.SecondsToTurn);
        CameraController.Instance?.DoShake(Weight);
        SoundSource.PlayAt(Audio.Clip("body-falls"), Position);
        GameTime.Slow(SlowSeconds, Pace);
    }
}

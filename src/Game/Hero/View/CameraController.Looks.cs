using Tavrel.Game.Quests;

namespace Tavrel.Game.Hero;

/// <summary>
/// Somebody who comes, or something great that happens: for a moment the view makes room for it, as far as the hero stays in the middle of the picture.
/// </summary>
public sealed partial class CameraController
{
    /// <summary>Seconds before a blast at which the view sets out for it.</summary>
    public const float SecondsToTurn = 0.7f;

    private const float SecondsToKnowSomebody = 2.3f, FarthestLook = 32;

    /// <summary>Whom or what the hero follows for a task. It stays in the picture with him.</summary>
    public SceneObject? Guide;

    private SceneObject? met;
    private Vector3 witnessed;
    private double shownUntil = double.NegativeInfinity;

    /// <summary>There is something to see. No hint and no talk comes over it.</summary>
    public bool IsWitnessing => GameTime.Now < shownUntil;

    /// <summary>Who comes, while the view makes room for him.</summary>
    public SceneObject? Met => IsWitnessing ? met.OrNone() : null;

    /// <summary>What there is to see now. Whoever walks or fights sees where he is himself, and only something great moves his view.</summary>
    public Vector3? Witnessed => !IsWitnessing || met != null && IsHeBusy ? null : Met?.Position ?? witnessed;

    /// <summary>Something great that is about to happen, such as a blast.</summary>
    /// <param name="stays">Seconds.</param>
    public void Witness(Vector3 place, float stays = 1.2f) => Show(place, null, SecondsToTurn + stays);

    /// <summary>Somebody who comes, from his first step.</summary>
    public void Meet(SceneObject comer) => Show(comer.Position, comer, SecondsToKnowSomebody);

    /// <summary>Whether the view is free for somebody there.</summary>
    public bool CanMeet(Vector3 place) =>
        mainCamera != null && !CutScene.IsPlaying && !QuestAlertUI.IsWindowOpen && Vector3.Distance(place, Home - offset) <= FarthestLook;

    private void Show(Vector3 place, SceneObject? somebody, float seconds)
    {
        if (!CanMeet(place)) return;
        (witnessed, met, shownUntil) = (place, somebody, GameTime.Now + seconds);
    }
}

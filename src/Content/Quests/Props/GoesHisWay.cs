namespace Tavrel.Content.Quests;

/// <summary>
/// Somebody who has been brought to safety or untied. When all has been said he goes to the nearest way out, and isn't seen again.
/// </summary>
internal sealed class GoesHisWay : Component
{
    private const float SecondsToSpeak = 1, AtTheExit = 1, OutOfSight = 26, MostSeconds = 40;

    /// <summary>For who only stands there: who gets up in his place.</summary>
    public TypeCharacter Who;

    /// <summary>Whether the person is still talking. He doesn't wait for what others have to say after him.</summary>
    private bool IsStillTalking => CutScene.IsPlaying || QuestAlertUI.Instance is { } alert && (alert.IsVisible
        || alert.alertMessagesList.Exists(words => SpokenLine.Of(words.contents).Exists(line => Speaks(line.Speaker))));

    /// <summary>He has other plans from now on: his window would offer a companion who walks off.</summary>
    protected override void Started()
    {
        Object.Get<FollowerCharacterController>()?.questTrigger?.SetActive(false);
        StartRoutine(Leave());
    }

    private static Vector3? NearestExit(Vector3 from)
    {
        Vector3? nearest = null;
        var exits = World.FindAll<LocationExit>().Select(exit => exit.Position)
            .Concat(World.FindAll<LocationTransition>().Select(way => way.Position));
        foreach (var exit in exits)
            if (NavQuery.Nearest(exit, 6, out var place)
                && (nearest is not { } other || Vector3.Distance(place, from) < Vector3.Distance(other, from))) nearest = place;
        return nearest;
    }

    private bool Speaks(TypeCharacter speaker) => speaker == Who || Object.GetInChildren<ISpeaker>()?.IsKnownAs(speaker) == true;

    private IEnumerator<Wait> Leave()
    {
        yield return Wait.Seconds(SecondsToSpeak);
        yield return Wait.Until(() => !IsStillTalking);
        if (Object.Get<FollowerCharacterController>() is not { } follower)
        {
            Catalogue.Template(Followers.Key(Who))!.Copy(Position, Object.Rotation).Add<GoesHisWay>();
            Object.SetActive(false);
            yield break;
        }
        if (follower.IsDead) yield break;
        follower.FollowerState = FollowerCharacterController.FollowerControlState.QuestControl;
        if (NearestExit(Position) is { } exit) follower.movementController.MoveTo(exit, AtTheExit);
        double latest = GameTime.Now + MostSeconds;
        yield return Wait.Until(() => GameTime.Now > latest || follower.movementController.State != BaseMovementController.CharacterState.Moving
            || PlayerMainCharacterController.Instance is { } hero && Vector3.Distance(hero.Position, Position) > OutOfSight);
        Object.Destroy();
    }
}

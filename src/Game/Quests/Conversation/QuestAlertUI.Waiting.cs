using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Quests;

/// <summary>
/// Whether the next words may begin, in four questions: Can the hero listen to anybody (<see cref="HasToWait"/>)? Has somebody else only just
/// finished (<see cref="IsTooSoon"/>)? Do they pass by without stopping him (<see cref="IsRemark"/>)? If not, has he paused (<see cref="HasToPause"/>)?
/// </summary>
public sealed partial class QuestAlertUI
{
    /// <summary>So long at most, words wait for the player to press nothing, and those that can wait for the hero to stand still.</summary>
    private const float MostSecondsToAPause = 3, MostSecondsToAHalt = 12;

    /// <summary>So long, what a task has led to is shown only after the words on it.</summary>
    private const float MostSecondsToBeTold = 4;

    /// <summary>Metres from the way out. What was to be said here isn't left for the map.</summary>
    private const float AtTheWayOut = 9;

    /// <summary>Longer words are for a talk.</summary>
    private const int LettersOfACall = 100;

    /// <summary>Nothing is said behind the loading screen, over an open window or a blast, to the dead, or to whoever has his hands full.</summary>
    private static bool IsUnheard => IsWindowOpen || LocationLoader.Instance is { IsShown: true } || CameraController.Instance is { IsWitnessing: true }
        || PlayerMainCharacterController.Instance is { IsDead: true } or { IsTending: true } or { HasToRun: true };

    /// <summary>Whether the hero is about to take a way out of the place.</summary>
    public static bool IsLeaving => PlayerMainCharacterController.Instance is { Position: var hero, Object.Forward: var ahead }
        && World.FindAll<LocationExit>().Exists(way => !way.GotoSubScene && Vector3.Distance(way.Position, hero) < AtTheWayOut
            && Vector3.Dot(way.Position - hero, ahead) > 0);

    /// <summary>Whether the player steers the hero past people and has nothing else in mind.</summary>
    private bool IsWalkingBy => !Attention.HasJustStruck && PlayerMainCharacterController.Instance is { movementController.IsSteered: true };

    private static bool IsInMidBlow => PlayerMainCharacterController.Instance is { movementController.State: BaseMovementController.CharacterState.Attacking };

    /// <summary>Whether the hero searches something, or is on his way to what the player has chosen.</summary>
    private static bool IsHeroOccupied => PlayerMainCharacterController.Instance is { IsSearching: true } or { IsMovingToInteract: true, AutoFlag: false };

    /// <summary>
    /// Nobody speaks to a hero who is occupied or fighting, unless he has spoken to them, or they call out what happens in the fight. What he says in passing
    /// goes with a search.
    /// </summary>
    private bool HasToWait
    {
        get
        {
            if (IsUnheard || IsAside) return true;
            bool isTaken = IsInMidBlow || !Attention.IsAsked && (Attention.IsInAFight || IsHeroOccupied && !IsNextOfTheFilm && !IsNextInPassing);
            return isTaken && !IsCalledIntoAFight;
        }
    }

    private bool IsNextOfTheFilm => alertMessagesList is [var next, ..] && Attention.IsOfTheFilm(next);

    private bool IsNextInPassing => alertMessagesList is [var next, ..] && IsRemark(next);

    private bool IsCalledIntoAFight => Attention.IsInAFight && alertMessagesList is [{ IsThought: false } next, ..] && IsRemark(next);

    /// <summary>
    /// Somebody else has news, and the last talk has only just ended, or the player reads what a task has brought. Whoever is spoken to answers all the same.
    /// </summary>
    private bool IsTooSoon => (Attention.HasJustListened || DiaryPopUp.IsAnyShown) && !Attention.IsAsked
        && alertMessagesList[0].questID.Length > 0 && alertMessagesList[0].questID != told && !IsSameTalk;

    /// <summary>The same quest goes on, or the same person, or the hero's own thoughts: there is no pause in between.</summary>
    private bool IsSameTalk
    {
        get
        {
            if (told.Length == 0 || alertMessagesList[0] is not { questID.Length: > 0 } next) return false;
            bool isThoughtOn = AlertMessage.IsThoughtIn(lines) && next.IsThought;
            return next.questID == told || isThoughtOn || next.Lines.Exists(line => Speakers.Contains(line.Speaker));
        }
    }

    /// <summary>
    /// One line that the hero says to himself, or that somebody calls from afar or into a fight: it passes by and stops nobody, unless somebody gives him a
    /// task with it.
    /// </summary>
    private bool IsRemark(AlertMessage alert)
    {
        if (Status.Instance?.PassingTalk == null) return false;
        if (alert.IsInPassing) return true;
        if (alert.contents.Exists(static content => content is ButtonContent)) return false;
        if (alert.Lines is not [{ Prefix: MessagePrefix.None } line] || line.IsGrave && !alert.IsOldNews) return false;
        bool goesOn = alertMessagesList.Exists(other => other != alert && other.questID == alert.questID && !(alert.IsThought && other.IsThought));
        if (goesOn && !IsPast(alert) || alert is { IsOpening: true, IsOwnIdea: false, Quest.State: QuestState.Active }) return false;
        if (alert.IsThought) return true;
        string? how = ConversationView.HowHeIsHeard(line.Speaker);
        if (IsAnswer(alert) && how != ConversationView.Calling || line.Text.Length > LettersOfACall) return false;
        return IsPast(alert) || how != null || Attention.IsInAFight && line.Speaker != TypeCharacter.UNKnown;
    }

    /// <summary>
    /// Whoever speaks up unasked, and stops the hero, waits for a pause in what he does and the player presses, and for whoever hunts him to come, but only so
    /// long. After that, the hunter can't get at him.
    /// </summary>
    private bool HasToPause(AlertMessage alert)
    {
        if (IsAnswer(alert) || Attention.IsOfTheFilm(alert) || IsRemark(alert)) return false;
        double waited = GameTime.RealNow - Math.Max(waitingSince, Attention.HuntedSince);
        if (waited >= MostSecondsToAHalt) return false;
        if (FightWatch.IsHunted || Attention.IsThreatened) return true;
        if (IsLeaving || IsOnHisWork(alert)) return false;
        if (alert.IsAtHand && IsWalkingBy) return false;
        bool waitsForAHalt = CanWaitForAHalt(alert);
        if (Attention.IsBusy) return waitsForAHalt || waited < MostSecondsToAPause;
        if (Attention.IsOnHisWay) return waitsForAHalt;
        if (Attention.IsBetweenWindows && !alert.IsAtHand) return true; // whoever stands before him may have been the reason for the window
        return waitsForAHalt && !alert.IsClosing && alert.questID.Length > 0 && Attention.SecondsAtRest < SecondsOfRest;
    }

    /// <summary>
    /// Whether the words are about a task that the hero has finished in the window just closed. Later he may already be doing what they tell him to.
    /// </summary>
    private bool IsOnHisWork(AlertMessage alert) => Attention.IsBetweenWindows && alert.IsClosing;

    /// <summary>
    /// Whoever stands beside the hero doesn't let him walk by, and what belongs to a step may be about what comes next.
    /// </summary>
    private static bool CanWaitForAHalt(AlertMessage alert) =>
        alert.Lines.Count == 0 || !alert.IsAtHand && (alert.Quest is not { State: QuestState.Active } || alert.IsOpening);

    /// <summary>
    /// What has just come of a task is told within moments, if the hero can listen. Its reward and the next task are shown after that, not before.
    /// </summary>
    public bool IsAboutToTell => alertMessagesList.Exists(alert => IsNews(alert) && (Attention.IsOfTheFilm(alert) || !IsRemark(alert)));

    /// <summary>Or he says it to himself in passing. The list of tasks has the next step after that.</summary>
    public bool HasNews => alertMessagesList.Exists(IsNews);

    /// <summary>What he has done last for that quest is still to be told, and only then what comes next.</summary>
    public bool HasNewsOf(string? questID)
    {
        foreach (var alert in alertMessagesList) if (alert.questID == questID && IsNews(alert)) return true;
        return false;
    }

    private bool IsNews(AlertMessage alert) => Attention.IsOfTheFilm(alert)
        || Attention.SecondsToListenSince(alert) < MostSecondsToBeTold && (alert.IsClosing || !CanWaitForAHalt(alert));
}

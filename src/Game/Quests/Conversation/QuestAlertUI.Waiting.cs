using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Quests;

/// <summary>When words have to wait: for a fight, a film, a window, or a halt of the hero.</summary>
public sealed partial class QuestAlertUI
{
    /// <summary>
    /// Whoever speaks up unasked waits for a pause in what the hero does and the player presses, but only so long. Who tells of something new from afar
    /// has more patience, and doesn't stop him on his way.
    /// </summary>
    private const float MostSecondsToAPause = 3, MostSecondsToAHalt = 12;

    /// <summary>Metres from the way out. What was to be said here isn't left for the map.</summary>
    private const float AtTheWayOut = 9;

    /// <summary>Longer words are for a talk.</summary>
    private const int LettersOfACall = 100;

    /// <summary>Nothing is said behind the loading screen, over an open window or a blast, to the dead, or to whoever has his hands full.</summary>
    private static bool IsUnheard => IsWindowOpen || LocationLoader.Instance is { IsShown: true } || CameraController.Instance is { IsWitnessing: true }
        || PlayerMainCharacterController.Instance is { IsDead: true } or { IsTending: true } or { HasToRun: true };

    private static bool IsLeaving => PlayerMainCharacterController.Instance is { Position: var hero, Object.Forward: var ahead }
        && World.FindAll<LocationExit>().Exists(way => !way.GotoSubScene && Vector3.Distance(way.Position, hero) < AtTheWayOut
            && Vector3.Dot(way.Position - hero, ahead) > 0);

    private static bool IsInMidBlow => PlayerMainCharacterController.Instance is { movementController.State: BaseMovementController.CharacterState.Attacking };

    /// <summary>He is searching something, or on his way to what the player has chosen.</summary>
    private static bool IsHeroOccupied => PlayerMainCharacterController.Instance is { IsSearching: true } or { IsMovingToInteract: true, AutoFlag: false };

    /// <summary>Nobody speaks to a hero who is occupied or fighting, unless he has spoken to them.</summary>
    private bool HasToWait => IsUnheard || IsAside
        || (IsInMidBlow || !Attention.IsAsked && (Attention.IsInAFight || IsHeroOccupied)) && !IsCalledIntoAFight;

    /// <summary>Such words stop nobody, and they are about what happens now.</summary>
    private bool IsCalledIntoAFight => Attention.IsInAFight && alertMessagesList is [var next, ..] && IsRemark(next) && !IsThought(SpokenLine.Of(next.contents));

    /// <summary>The same quest goes on, or the same person, or the hero's own thoughts: there is no pause in between.</summary>
    private bool IsSameTalk => told.Length > 0 && alertMessagesList[0] is { questID.Length: > 0 } next
        && (next.questID == told || IsThoughtOn || SpokenLine.Of(next.contents).Exists(line => Speakers.Contains(line.Speaker)));

    private bool IsThoughtOn => IsThought(lines) && IsThought(SpokenLine.Of(alertMessagesList[0].contents));

    /// <summary>Somebody else has news, and the last talk has only just ended. Whoever is spoken to answers all the same.</summary>
    private bool IsTooSoon => Attention is { HasJustListened: true, IsAsked: false }
        && alertMessagesList[0].questID.Length > 0 && alertMessagesList[0].questID != told && !IsSameTalk;

    private bool HasToPause(AlertMessage alert)
    {
        double waited = GameTime.RealNow - waitingSince;
        if (waited >= MostSecondsToAHalt || IsAnswer(alert) || Attention.IsOfTheFilm(alert)) return false;
        bool isRemark = IsRemark(alert);
        if (!isRemark && Attention.IsThreatened) return true; // nobody begins a talk while somebody comes for him
        if (isRemark || IsLeaving || IsOnHisWork(alert)) return false;
        if (Attention is { IsBusy: false, IsOnHisWay: false })
            return Attention.IsBetweenWindows && !IsAtHand(alert) || alert.questID.Length > 0 && Attention.SecondsAtRest < SecondsOfRest && CanWaitForAHalt(alert);
        return CanWaitForAHalt(alert) || Attention.IsBusy && waited < MostSecondsToAPause;
    }

    /// <summary>He has finished a task in the window that he has just closed. Later he may be doing already what he is to be told.</summary>
    private bool IsOnHisWork(AlertMessage alert) =>
        Attention.IsBetweenWindows && QuestJournal.Instance?.FindQuest(alert.questID) is { State: QuestState.Successful };

    /// <summary>Whoever stands beside the hero doesn't let him walk by, and what belongs to a step may be about what comes next.</summary>
    private static bool CanWaitForAHalt(AlertMessage alert)
    {
        if (SpokenLine.Of(alert.contents) is not [var first, ..]) return true;
        if (IsBeside(first.Speaker)) return false;
        return QuestJournal.Instance?.FindQuest(alert.questID) is not { State: QuestState.Active } about || Begins(about, first);
    }

    /// <summary>Whoever stands before the hero may have been the reason for the window that he has closed.</summary>
    private static bool IsAtHand(AlertMessage alert) => SpokenLine.Of(alert.contents) is [var first, ..] && IsBeside(first.Speaker);

    private static bool IsBeside(TypeCharacter speaker) =>
        speaker is not (TypeCharacter.Hero or TypeCharacter.UNKnown) && ConversationView.HowHeIsHeard(speaker) == null;

    private static bool IsThought(List<SpokenLine> lines) => lines.Count > 0 && lines.TrueForAll(line => line.Speaker == TypeCharacter.Hero);

    /// <summary>
    /// One line, between two steps, long after the last or about no quest, which the hero says to himself or somebody calls from afar or into a fight: it
    /// passes by and stops nobody.
    /// </summary>
    private bool IsRemark(AlertMessage alert)
    {
        if (alert.IsInPassing && Status.Instance?.PassingTalk != null) return true;
        if (IsAnswer(alert) || Status.Instance?.PassingTalk == null || alert.contents.Exists(content => content is ButtonContent)
            || alertMessagesList.Exists(other => other != alert && other.questID == alert.questID) && !IsPast(alert)
            || SpokenLine.Of(alert.contents) is not [{ Prefix: MessagePrefix.None } line] || line.IsGrave && !IsOldNews(alert)) return false;
        bool isCall = line.Speaker is not (TypeCharacter.Hero or TypeCharacter.UNKnown) && line.Text.Length <= LettersOfACall
            && (Attention.IsInAFight || ConversationView.HowHeIsHeard(line.Speaker) != null);
        if (alert.questID.Length == 0) return isCall;
        if (!isCall && line.Speaker != TypeCharacter.Hero || QuestJournal.Instance?.FindQuest(alert.questID) is not { } about) return false;
        return about.State == QuestState.Active ? !Begins(about, line) : IsOldNews(alert);
    }
}

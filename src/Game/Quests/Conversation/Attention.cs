using Tavrel.Game.Characters;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Quests;

/// <summary>What the hero has just done. By that, whoever wants a word with him speaks up or waits.</summary>
public sealed class Attention
{
    private const float SecondsForAnAnswer = 2, SecondsOfQuiet = 4;

    /// <summary>Whoever strikes on after his last enemy has fallen would strike the first words away.</summary>
    private const float SecondsAfterABlow = 1.2f;

    /// <summary>Without a key or anything in hand.</summary>
    private const float SecondsOfPause = 0.5f;

    private const float SecondsOfACut = 0.1f;

    /// <summary>Whoever has closed one box may be about to open the next.</summary>
    private const float SecondsBetweenWindows = 1.5f;

    /// <summary>An enemy who has stepped back is still fighting.</summary>
    private const float SecondsToStepBack = 4;

    /// <summary>After a fight, until whoever wants to has begun to search the dead.</summary>
    private const float SecondsToLook = 8;

    /// <summary>Metres: how near whoever hunts him is, and how much further off than he can see somebody still counts.</summary>
    private const float Hunters = 14, AboutToSee = 1.5f;

    /// <summary>After a fight the strike key doesn't pass the first words so soon.</summary>
    private const float SecondsToComeToRest = 4;

    /// <summary>Whoever has something to do is told of a new task only when he has had so much peace, and has looked round where he has come to.</summary>
    private const float SecondsOfPeace = 40, SecondsToArrive = 15;

    /// <summary>After a talk, until the story goes on in the same place. If it took longer, he would have left.</summary>
    private const float SecondsOfBreath = 12;

    private bool isPressed;
    private double attacked = double.NegativeInfinity, ordered = double.NegativeInfinity;
    private double answeredUntil = double.NegativeInfinity, struck = double.NegativeInfinity, used = double.NegativeInfinity, busy = double.NegativeInfinity, moved = double.NegativeInfinity, pressed = double.NegativeInfinity,
        talked = double.NegativeInfinity, ended = double.NegativeInfinity, arrived = double.NegativeInfinity, chosen = double.NegativeInfinity, looked = double.NegativeInfinity,
        storyWentOn = double.NegativeInfinity, sawThePlace = double.NegativeInfinity, filmWasDue = double.NegativeInfinity, wasDue = double.NegativeInfinity, filmBegan = double.NegativeInfinity, filmEnded = double.NegativeInfinity;

    /// <summary>Whether the hero has had no time yet to look round the place that he has come to.</summary>
    public bool HasJustArrived => GameTime.RealNow - arrived < SecondsToArrive;

    /// <summary>After a talk or a task he is left alone for a while, as on his arrival. On the map he is told everything at once, before he chooses where to go.</summary>
    public bool IsAtPeace => IsLeftAloneFor(SecondsOfPeace);

    /// <summary>The beginning of that peace.</summary>
    public bool IsCatchingBreath => IsLeftAloneFor(SecondsOfBreath);

    /// <summary>Whether he has just done a step of the story, which may go on at once.</summary>
    public bool IsInTheStory => GameTime.RealNow - storyWentOn < SecondsOfPeace;

    /// <summary>Whether the hero has just spoken to somebody, or used something that answers him.</summary>
    public bool IsAsked => GameTime.Now <= answeredUntil;

    /// <summary>When he began what is answered: when he spoke to somebody, or opened the window in which he chose.</summary>
    public double AskedSince { get; private set; }

    /// <summary>An enemy was at his throat a moment ago, and somebody still hunts him.</summary>
    public bool IsInAFight => IsAfterAFight && PlayerMainCharacterController.HasHunters;

    /// <summary>Or he may have fallen since.</summary>
    public bool IsAfterAFight => GameTime.Now - pressed < SecondsToStepBack;

    /// <summary>Somebody is coming for him, or stands so near that he will any moment. Or a fuse burns.</summary>
    public static bool IsThreatened
    {
        get
        {
            if (LocationSettings.Instance is not { } place || PlayerMainCharacterController.Instance is not { } hero) return false;
            if (BlastArea.IsCountingDown) return true;
            foreach (var enemy in place.EnemyBaseControllers)
                if (enemy is EnemyCharacterController { IsDead: false, movementController: { } legs } && Vector3.Distance(enemy.Position, hero.Position) is var apart
                    && apart < Hunters && (legs.isHunting || apart < legs.SearchRange + AboutToSee)) return true;
            return false;
        }
    }

    /// <summary>When somebody began to hunt the hero, if anybody does.</summary>
    public double HuntedSince { get; private set; } = double.NegativeInfinity;

    /// <summary>Whether a fight has only just ended: the hero still sees to his wounds, and to the fallen.</summary>
    public bool HasJustFought => GameTime.Now - pressed < SecondsToLook;

    /// <summary>Somebody has come at the hero since the player last sent him anywhere: he has a fight on his hands, and no talk.</summary>
    public bool IsHeldUp => isPressed && attacked > ordered;

    public bool IsBusy => GameTime.RealNow - struck < SecondsAfterABlow || GameTime.RealNow - busy < SecondsOfPause;

    /// <summary>Whether the player has only just closed a window, and may open the next.</summary>
    public bool IsBetweenWindows => GameTime.RealNow - looked < SecondsBetweenWindows;

    /// <summary>For how long he could have been told that: not while he looks at a window.</summary>
    public double SecondsToListenSince(AlertMessage alert) => GameTime.RealNow - Math.Max(alert.Since, looked);

    /// <summary>Whether the hero has just walked, or somebody comes for him.</summary>
    public bool IsOnHisWay => GameTime.RealNow - moved < SecondsOfPause;

    /// <summary>Or since he last had something in hand.</summary>
    public double SecondsSinceAPress => GameTime.RealNow - busy;

    /// <summary>For how long he has neither walked nor pressed anything.</summary>
    public double SecondsAtRest => GameTime.RealNow - Math.Max(moved, busy);

    public bool HasJustStruck => GameTime.RealNow - struck < SecondsToComeToRest;

    /// <summary>Whoever has spoken to somebody and strikes before the answer comes is in a fight again.</summary>
    public bool HasStruckSinceHeAsked => HasJustStruck && struck > used;

    public bool HasJustListened => GameTime.RealNow - ended < SecondsOfQuiet;

    /// <summary>Whether the player has just answered a question. What comes of it is no surprise.</summary>
    public bool HasJustChosen => GameTime.RealNow - chosen <= SecondsForAnAnswer;

    /// <summary>A film has begun since then. Whatever began with it belongs to it.</summary>
    public bool HasSeenAFilmSince(double time) => filmBegan - time > SecondsOfACut;

    /// <summary>Whether the words came up with the last film or at its end, and so belong to what the player has just seen.</summary>
    public bool IsOfTheFilm(AlertMessage alert) =>
        alert.Since > filmWasDue - SecondsOfPause && alert.Since < filmEnded + SecondsBetweenWindows && GameTime.RealNow - filmEnded < SecondsOfQuiet;

    private bool IsLeftAloneFor(float seconds) => PlayerMainCharacterController.IsInPlace && (HasJustArrived || GameTime.RealNow - talked < seconds);

    /// <param name="fromNow">Nothing that waits already is the answer.</param>
    public void ExpectAnswer(bool fromNow = false)
    {
        if (fromNow) AskedSince = GameTime.RealNow;
        else if (!IsAsked) AskedSince = sawThePlace;
        answeredUntil = GameTime.Now + SecondsForAnAnswer;
    }

    public void Choose() => chosen = GameTime.RealNow;

    public void GoOnWithTheStory() => storyWentOn = GameTime.RealNow;

    /// <summary>That is worth a pause.</summary>
    public void FinishTask() => talked = GameTime.RealNow;

    /// <param name="inPassing">It was a line that stopped nobody.</param>
    public void EndTalk(bool inPassing)
    {
        ended = GameTime.RealNow;
        if (!inPassing) talked = ended;
    }

    /// <summary>Each frame.</summary>
    public void Follow(bool isTalking)
    {
        bool isStriking = !isTalking && PlayerMainCharacterController.Instance is { ListensToKeys: true };
        if (Controls.WasPressed(GameKeys.Interact)) used = GameTime.RealNow;
        if (isStriking && (Controls.WasPressed(GameKeys.Attack) || Controls.IsHeld(GameKeys.Attack))) struck = GameTime.RealNow;
        if (Controls.FirstPressed != Key.None || Controls.AnyKeyIsHeld || PlayerMainCharacterController.Instance is { IsOccupied: true }) busy = GameTime.RealNow;
        if (!isTalking && PlayerMainCharacterController.Instance is { movementController.State: BaseMovementController.CharacterState.Moving } or { HuntingEnemiesCount: > 0 })
            moved = GameTime.RealNow;
        if (!FightWatch.IsHunted) HuntedSince = double.NegativeInfinity;
        else if (HuntedSince < 0) HuntedSince = GameTime.RealNow;
        bool wasPressed = isPressed;
        isPressed = PlayerMainCharacterController.Instance is { IsPressed: true };
        if (isPressed) pressed = GameTime.Now;
        if (Controls.WasPressed(GameKeys.Interact) || Controls.PointerWasPressed) ordered = GameTime.RealNow;
        if (isPressed && !wasPressed && !isTalking) (attacked, answeredUntil) = (GameTime.RealNow, double.NegativeInfinity); // he hears the answer after the fight
        if (LocationLoader.Instance is { IsShown: true } || CutScene.IsPlaying) arrived = GameTime.RealNow;
        if (CutScene.IsPlaying || CutScene.IsAhead)
        {
            if (GameTime.RealNow - wasDue > SecondsOfPause) filmWasDue = GameTime.RealNow;
            wasDue = GameTime.RealNow;
        }
        if (CutScene.IsPlaying)
        {
            if (GameTime.RealNow - filmEnded > SecondsOfPause) filmBegan = GameTime.RealNow;
            filmEnded = GameTime.RealNow;
        }
        if (OfferController.Instance is { CountActivePopup: > 0 }) chosen = GameTime.RealNow;
        if (!QuestAlertUI.IsWindowOpen) sawThePlace = GameTime.RealNow;
        else if (QuestAlertUI.Instance is { isShowed: false }) looked = GameTime.RealNow;
    }
}

using Tavrel.Game.Characters;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;
using Tavrel.Inventory;

namespace Tavrel.Game.Hero;

/// <summary>
/// Chooses a lens for what happens to the hero: nearer while he fights, and low and long for the moments in which he stands still.
/// A turn of the wheel sends it away until the next occasion. What the camera follows is the hero, or a point beside him from which more is seen of
/// whoever comes for him.
/// </summary>
public sealed class CameraOperator : Component
{
    private const float SecondsOfFight = 1.8f, SecondsAfterAFight = 3, SecondsOfTalk = 0.5f, SecondsOfStill = 0.9f, SecondsBack = 1.5f, SecondsBetweenFrames = 1.5f;
    private const float OfArrival = 2;

    /// <summary>
    /// A fight begins when somebody who hunts the hero is so near, and is over when nobody has been within the second distance for so many seconds.
    /// </summary>
    private const float Near = 6, StillInIt = 12, AfterTheLast = 6;

    /// <summary>Whoever shoots from farther than this, or is taller, is better seen from afar.</summary>
    private const float GunsReach = 3, Giant = 3.2f;

    /// <summary>Seconds after a click for which the view doesn't go back by itself: the next click may already be on its way.</summary>
    private const float AfterAClick = 0.7f;

    /// <summary>Whoever has spoken may have one thing more to say: the view stays with him so long, unless the hero walks on.</summary>
    private const float AfterATalk = 0.8f;

    /// <summary>And so long while words wait to be said.</summary>
    private const float BeforeTheNext = 2.5f;

    /// <summary>After a talk the view also waits while the player takes aim: so long after his hand has moved, and so long at most.</summary>
    private const float WhileHeAims = 0.5f, MostWhileHeAims = 3;

    /// <summary>So far ahead he sees the ground when he walks down the picture, where the buttons lie. Whoever is slower than this stands.</summary>
    private const float SeenAhead = 5.5f, Standing = 0.5f;

    /// <summary>
    /// So many seconds it takes the view to make room for those who fight him, and to come back. It comes back slowly, since whoever has left
    /// one side is soon there again.
    /// </summary>
    private const float SecondsToLead = 1.5f, SecondsFromLead = 3;

    /// <summary>For whoever can strike at him it is quicker: he may just have stepped past that one, who now stands at the lower edge.</summary>
    private const float SecondsToOneAtHand = 0.8f;

    /// <summary>Whoever shoots or is tall needs room only from here, and nobody farther away moves the view.</summary>
    private const float FarthestSeen = 11;

    /// <summary>
    /// From so far towards the player the near view of a fight loses a hunter, which happens to latecomers only. Who stays out there for so many
    /// seconds gets the wide one for the rest of the fight.
    /// </summary>
    private const float LostBelow = 6, SecondsLost = 1.5f;

    /// <summary>
    /// Once a single one is left, so near and for so many seconds, and needs no room, the view comes in. It draws back when he is as far away as the last.
    /// </summary>
    private const float NearInADuel = 5, SecondsToADuel = 0.8f, TooFarForADuel = 7;

    /// <summary>Whoever has lined up an attack from a few steps away stays in the picture for so many seconds, since the next one follows.</summary>
    private const float SecondsOfAStriker = 4;

    /// <summary>How fast the view comes back from where a blow has knocked it.</summary>
    private const float Settles = 13;

    private enum Occasion { None, Fight, Arrival, Talk, Death }

    private CameraController rig = null!;
    private Occasion now, overruled;
    private double hunted = double.NegativeInfinity, arrived = double.PositiveInfinity, clicked = double.NegativeInfinity;
    private double talked = double.NegativeInfinity, aimed = double.NegativeInfinity;
    private Vector2 pointer;
    private double nextFrame;
    private bool isHunted, isAtHand, needsRoom, isDuel, showsDuel;
    private float secondsLost, secondsOfDuel;
    private BaseCharacterController? striker;
    private double struck = double.NegativeInfinity;
    private Vector3 lead, leadSpeed, knocked;
    private SceneObject viewpoint = null!;
    private ISpeaker? inTalk;
    private Vector3? shown;

    /// <summary>
    /// From so high that neither of two who strike at each other hides the other, whichever way they stand, and so wide that whoever begins a fight is in
    /// the picture.
    /// </summary>
    public Lens Fight = new(52, 17.3f, 28, Height: 1.2f);

    /// <summary>The same for two, who need less room.</summary>
    public Lens Duel => Fight with { FieldOfView = 23 };

    /// <summary>For moments in which nothing happens.</summary>
    public Lens Still = new(27, 25, 16);

    /// <summary>For still moments in which something stands between the lens and the hero.</summary>
    public Lens Raised = new(38, 25, 16);

    public static CameraOperator? Instance => CameraController.Instance.OrNone()?.Object.Get<CameraOperator>();

    /// <summary>What words on the screen are about, or who says them, if they lie over it. The view makes room for it beside them.</summary>
    public Vector3? Subject { get; set; }

    /// <summary>What those who fight him can be seen in. Words make way for them.</summary>
    private static FreePart Free => InventoryWindow.Instance is { ShowsFind: true, window.isVisible: true } ? FreePart.InPlay.BesideAFind : FreePart.InPlay;

    /// <summary>How long the view stays with somebody who has fallen silent.</summary>
    private static float SecondsAfterATalk => QuestAlertUI.Instance is { alertMessagesList.Count: > 0 } ? BeforeTheNext : AfterATalk;

    /// <summary>Whether the view is still with somebody who has been silent for so many seconds.</summary>
    public bool StaysWithHim(double silent) => silent < SecondsAfterATalk || silent < MostWhileHeAims && GameTime.RealNow - aimed < WhileHeAims;

    private bool IsInAFight => GameTime.Now - hunted < AfterTheLast;

    /// <summary>Knocks the view in the direction of a blow. It comes back at once.</summary>
    public void Knock(Vector3 by) => knocked = by;

    protected override void Started()
    {
        rig = Object.Need<CameraController>();
        viewpoint = new("Viewpoint");
    }

    protected override void LateFrame()
    {
        rig.IsHeldStill = false;
        if (PlayerMainCharacterController.Instance is not { } hero) return;
        if (PlayerMainCharacterController.IsInPlace) Direct(hero);
        knocked *= MathF.Exp(-Settles * GameTime.RealDelta);

        // A body may lie far from where its owner will rise.
        viewpoint.Position = (hero.IsDead ? hero.Object.Get<RagdollDie>()?.Middle : null) ?? hero.Position;
        viewpoint.Position += lead + knocked;
        if (rig.target == hero.Object) rig.target = viewpoint;
    }

    private void Direct(PlayerMainCharacterController hero)
    {
        if (pointer != Controls.Pointer) aimed = GameTime.RealNow;
        pointer = Controls.Pointer;
        if (!rig.isFollowTarget)
        {
            lead = leadSpeed = default;
            now = Occasion.None; // whoever has taken the camera gives it back with the scene's lens
            hunted = double.NegativeInfinity;
            return;
        }

        Look(hero);
        var next = Choose(hero);
        if (next != overruled) overruled = Occasion.None;
        if (Controls.Wheel != 0 && !Controls.IsInWindow) overruled = next;
        if (overruled != Occasion.None) next = Occasion.None;
        if (Controls.PointerWasPressed) clicked = GameTime.RealNow;
        if (next == Occasion.Talk) talked = GameTime.RealNow;
        bool goesBack = next == Occasion.None && overruled == Occasion.None && !isHunted;
        rig.IsHeldStill = goesBack && GameTime.RealNow - clicked < AfterAClick;
        if (goesBack && rig.IsHeldStill && now != Occasion.None) return;
        if (goesBack && now == Occasion.Talk && StaysWithHim(GameTime.RealNow - talked) && !hero.movementController.IsSteered) return;
        bool hasFallen = now == Occasion.Death && GameTime.RealNow > nextFrame;
        if (next == now && now == Occasion.Fight && isDuel != showsDuel && !(isDuel && rig.IsChangingLens)) UseForAFight();
        if (next == now && !hasFallen && (now != Occasion.Talk || IsWellFramed(hero))) return;
        bool wasInAFight = now == Occasion.Fight && overruled == Occasion.None;
        now = next;
        switch (now)
        {
            case Occasion.None: rig.Use(null, wasInAFight ? SecondsAfterAFight : SecondsBack); break;
            case Occasion.Fight: UseForAFight(); break;
            case Occasion.Talk: Frame(hero); break;
            case Occasion.Death: FrameBody(hero, hasFallen); break;
            default: rig.Use(StillLens(hero.Position), seconds: 0); break; // he is first seen so
        }
    }

    private void UseForAFight()
    {
        showsDuel = isDuel;
        rig.Use(isDuel ? Duel : Fight, SecondsOfFight);
    }

    /// <summary>The lowest that shows him and what is round him; the scene's own where trees would fill the picture of each.</summary>
    private Lens? StillLens(Vector3 person)
    {
        if (!rig.IsBlocked(Still, person)) return Still;
        return rig.IsBlocked(Raised, person) ? null : Raised;
    }

    /// <summary>Whether both heads are clear of the edges and of the windows. Whoever takes the word or walks up brings the camera along.</summary>
    private bool IsWellFramed(PlayerMainCharacterController hero)
    {
        if (TalkStance.Partner is not { } speaker) return Subject == null || Subject == shown;
        if (speaker == inTalk && (rig.IsChangingLens || GameTime.RealNow < nextFrame)) return true;
        return !rig.IsChangingLens && IsInPicture(speaker.Position + Vector3.UnitY * (HeightOf(speaker) - 0.3f))
            && IsInPicture(hero.Position + Vector3.UnitY * (Lens.Person - 0.3f));
    }

    private bool IsInPicture(Vector3 head) => rig.mainCamera!.ToView(head) is { X: > 0.33f and < 0.76f, Y: > 0.4f and < 0.95f };

    private static float HeightOf(ISpeaker speaker) =>
        speaker is Component { Object: var person } && person.Get<Creature>()?.Model is { } model ? Lens.Person * MathF.Max(model.Size, 1) : Lens.Person;

    /// <summary>Once as he falls, and once more when he lies.</summary>
    private void FrameBody(PlayerMainCharacterController hero, bool hasFallen)
    {
        nextFrame = hasFallen ? double.PositiveInfinity : GameTime.RealNow + SecondsBetweenFrames;
        if (hero.Object.Get<Creature>() is not { } body) return;
        rig.Use(rig.LensForBody(Still, hero.Position, Lifted(Bone.Hips), Lifted(Bone.Head), Lifted(Bone.Neck), Lifted(Bone.FootL)), SecondsOfStill);

        Vector3 Lifted(Bone bone) => body.Joint(bone) + Vector3.UnitY * 0.1f;
    }

    /// <summary>The hero and who speaks to him, or what he thinks of. When another takes the word, the camera turns to that one.</summary>
    private void Frame(PlayerMainCharacterController hero)
    {
        inTalk = TalkStance.Partner;
        shown = Subject;
        nextFrame = GameTime.RealNow + SecondsBetweenFrames;
        var stand = inTalk is { } partner ? TalkStance.PlaceBefore(partner.Position, hero.Position) : hero.Position;
        rig.Use(rig.TalkLensFor(stand, inTalk?.Position ?? Subject, inTalk is { } tall ? HeightOf(tall) : Lens.Person) ?? Still, SecondsOfTalk);
    }

    /// <summary>Who is after him. Once somebody in a fight needs room, the view stays wide until it is over, or until it has become a duel.</summary>
    private void Look(PlayerMainCharacterController hero)
    {
        if (double.IsPositiveInfinity(arrived)) arrived = GameTime.RealNow;
        if (!IsInAFight) needsRoom = isDuel = false;
        float reach = IsInAFight ? StillInIt : Near;
        var fight = rig.ViewFrom(Free);
        bool isOneBelow = isHunted = isAtHand = false, isRoomNeeded = false;
        int hunters = 0;
        float nearest = float.MaxValue;
        var down = Down;
        foreach (var enemy in LocationSettings.Instance!.EnemyBaseControllers)
        {
            if (enemy == null || enemy.IsDead || enemy.MovementController is not EnemyMovementController { IsOnHunt: true } legs) continue;
            var way = (enemy.Position - hero.Position) with { Y = 0 };
            float away = way.Length();
            isHunted |= away < reach;
            if (away > FarthestSeen) continue;
            if (away > FightView.AtHand && legs.animator.StateTag is "WindUp" or "Slam") (striker, struck) = (enemy, GameTime.Now);

            // The view is there before him, as he will be open to a blow there.
            if (enemy.Object.Get<RushAttack>()?.End is { } end)
            {
                (striker, struck) = (enemy, GameTime.Now);
                fight.Add((end - hero.Position) with { Y = 0 }, isStriker: true);
            }
            bool isStriker = enemy == striker && GameTime.Now - struck < SecondsOfAStriker;
            isAtHand |= isStriker || away < FightView.AtHand;
            hunters++;
            nearest = MathF.Min(nearest, away);
            isOneBelow |= Vector3.Dot(way, down) > LostBelow;
            isRoomNeeded |= legs.CloseAttackRange > GunsReach || enemy is EnemyCharacterController { DetectedIconPoint.LocalPosition.Y: > Giant };
            fight.Add(way, isStriker || isDuel);
        }
        secondsLost = isOneBelow ? secondsLost + GameTime.Delta : 0;
        secondsOfDuel = hunters == 1 && nearest < NearInADuel && !isRoomNeeded ? secondsOfDuel + GameTime.Delta : 0;
        isDuel = secondsOfDuel > SecondsToADuel || isDuel && hunters < 2 && !isRoomNeeded && (hunters == 0 || nearest < TooFarForADuel);
        needsRoom &= !isDuel;
        needsRoom |= isRoomNeeded || now == Occasion.Fight && secondsLost > SecondsLost;
        if (isHunted) hunted = GameTime.Now;
        else if (Subject is { } subject)
        {
            fight = rig.ViewFrom(FreePart.InPlay.AboveWords, isForOne: true);
            fight.Add((subject - hero.Position) with { Y = 0 });
        }
        else fight.Add(WayDown(hero.movementController.Velocity));
        LeadTo(!QuestWindows.IsAnyVisible && !hero.IsDead ? fight.Lead : default);
    }

    /// <summary>Over the ground, towards the player.</summary>
    private Vector3 Down => Vector3.Transform(-Vector3.UnitZ, Euler.Of(rig.Rotation.Y));

    /// <summary>To the ground before one who walks down the picture, straight or aslant. Upwards and to the sides enough of it is seen.</summary>
    private Vector3 WayDown(Vector3 walk)
    {
        const float Aslant = 1.4f;
        if (walk.Length() < Standing) return default;
        var down = Down;
        return down * (SeenAhead * Math.Clamp(Vector3.Dot(Vector3.Normalize(walk), down) * Aslant, 0, 1));
    }

    /// <summary>Those who come are in the picture, so that nobody strikes from behind the words or the buttons.</summary>
    /// <param name="goal">From the hero.</param>
    private void LeadTo(Vector3 goal)
    {
        var way = goal - lead;

        // As a spring that doesn't swing: it sets out as gently as it arrives.
        float secondsThere = isAtHand ? SecondsToOneAtHand : SecondsToLead;
        float pull = 4 / (Vector3.Dot(way, lead) < 0 ? SecondsFromLead : secondsThere);
        float seconds = MathF.Min(GameTime.RealDelta, 0.1f), damping = 1 + pull * seconds;
        leadSpeed = (leadSpeed + way * (pull * pull * seconds)) / (damping * damping);
        lead += leadSpeed * seconds;
    }

    private Occasion Choose(PlayerMainCharacterController hero)
    {
        if (hero.IsDead) return Occasion.Death;
        if (QuestWindows.Alert is { IsVisible: true })
        {
            // Thoughts and calls from afar are short and many: the view stays as it is, unless they lie over what they are about.
            if (TalkStance.Partner == null && (Subject == null || isHunted)) return overruled != Occasion.None ? overruled : now;
            arrived = double.NegativeInfinity;
            if (!isHunted) hunted = double.NegativeInfinity; // from a talk the view goes straight back
            return Occasion.Talk;
        }
        if (now == Occasion.Talk && QuestWindows.IsAnyVisible) return Occasion.Talk;
        if (hero.movementController.State != BaseMovementController.CharacterState.Idle) arrived = double.NegativeInfinity;
        if (hero.movementController.IsSteered) arrived = double.NegativeInfinity;
        if (IsInAFight) return needsRoom ? Occasion.None : Occasion.Fight;
        return GameTime.RealNow - arrived < OfArrival ? Occasion.Arrival : Occasion.None;
    }
}

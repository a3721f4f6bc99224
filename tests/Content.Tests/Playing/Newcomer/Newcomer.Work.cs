/*
 * Runs his stay in one place. Work loops until the minutes are up, he wakes at home after a death,
 * or he has reason to leave. On each turn a hunter close by comes first and leads to Fight;
 * otherwise Next picks a target, and Use, Hunt or Stalk deals with it. The set dealtWith carries
 * what is finished or given up from turn to turn, so that Next doesn't pick it again. Use and
 * Stalk break off when he is hunted and leave an unfinished target out of that set, so he can come
 * back to it after the fight.
 */
using static Tavrel.Game.Characters.BaseMovementController;

namespace Tavrel.Content.Tests.Playing;

/// <summary>What he does in a place: always the nearest thing that is worth it.</summary>
internal sealed partial class Newcomer
{
    private const int TreesATrip = 5;

    private readonly HashSet<Component> dealtWith = [];
    /// <summary>
    /// Who was in the last fight. GetUp names them as the cause of death when the hero has no
    /// record of who wounded him.
    /// </summary>
    private string foes = "";
    private int trees;

    private static IEnumerable<EnemyCharacterController> Enemies =>
        (LocationSettings.Instance?.EnemyBaseControllers ?? []).OfType<EnemyCharacterController>().Where(enemy => enemy != null && !enemy.IsDead);

    /// <summary>A guest of the night who can't get in is none.</summary>
    private static IEnumerable<EnemyCharacterController> Hunters => Enemies.Where(enemy => enemy.movementController is { isHunting: true }
        && enemy.DistanceToPlayer < BaseCharacterController.Unreachable);
    private static bool IsHunted => Hunters.Any(hunter => Away(hunter) < 7);
    /// <summary>
    /// Only a careful one can be hurt, and only while he has nothing left to heal with; a rash one
    /// is therefore never beaten either and fights on at any health.
    /// </summary>
    private bool IsHurt => isCareful && State.HP < 45 && Best("Health") == null;
    private bool IsBeaten => IsHurt && State.HP < 25;

    private static InteractionObject? Remains =>
        LocationSettings.Instance!.Interactables.Find(thing => thing.ObjectVerb == "Verb/Recover" && thing.CanInteract);

    private static float Away(Component thing) => Vector3.Distance(thing.Position, Hero.Position);

    /// <summary>
    /// Dying doesn't end the stay by itself: if GetUp lets him go on where he fell, the loop
    /// continues with the same dealtWith and the same clock.
    /// </summary>
    private void Work(float minutes)
    {
        string here = game.Here;
        float began = Diary.Minutes;
        dealtWith.Clear();
        trees = 0;
        while (Diary.Minutes < began + minutes)
        {
            if (Hero.IsDead && !GetUp()) return;
            if (Flees && Remains == null) break;
            if (IsHunted && !IsBeaten)
            {
                Fight();
                continue;
            }
            if (!IsHunted) Tend();
            if (TakeTime()) continue;
            // Beaten and still hunted, he skips Fight above and ends up here, which leaves the
            // rest to the caller.
            if (IsBeaten && IsHunted || HasOverstayed(Diary.Minutes - began) || Next() is not { } next) break;
            Keep(() => { }, Within(Thinking, () => IsHunted), 5, "thinking");
            // Next has checked the way to most targets, but not to his remains, which may lie
            // behind a shut door. A door is its own way in and needs no other opened.
            if (next is not DoorObject) OpenWayTo(next.Position);
            if (next is InteractionObject thing) Use(thing);
            else if (next is FaunaCharacterController animal) Hunt(animal);
            else Stalk((EnemyCharacterController)next);
        }
        if (Hero.IsDead && !GetUp()) return;
        Diary.Note($"{here} after {Diary.Minutes - began:0.0} min, {Enemies.Count()} left standing: {Condition}");
    }

    /// <summary>
    /// The end is fixed when this is called, so each wait needs a new one. Running out of time
    /// counts as success for Keep, whereas Keep's own limit writes a snag; callers therefore pass
    /// Keep a longer limit, such as 9 seconds around 8.
    /// </summary>
    private static Func<bool> Within(float seconds, Func<bool> sooner)
    {
        double end = GameTime.Now + seconds;
        return () => GameTime.Now >= end || sooner();
    }

    /// <summary>
    /// His remains come before everything, even if no open way leads there. Of the rest he takes
    /// the nearest that he can walk to, with the distance to an errand halved: an errand at 18
    /// counts as 9 and beats a box at 10.
    /// </summary>
    private Component? Next()
    {
        var things = LocationSettings.Instance!.Interactables.Where(thing => !dealtWith.Contains(thing) && IsWorthIt(thing)).ToList();
        if (Remains is { } remains && things.Contains(remains)) return remains;
        return things.Concat<Component>(Enemies.Where(enemy => !avoidsFights && !dealtWith.Contains(enemy) && Dares(enemy))).Concat(Quarry)
            .Where(thing => !PlansAhead || !IsByAWayOut(thing.Position))
            .Where(thing => !isCareful || !IsGuarded(thing))
            .OrderBy(thing => Away(thing) / (IsErrand(thing) ? 2 : 1)).FirstOrDefault(thing => IsOpenTo(thing.Position));
    }

    /// <summary>
    /// An enemy that he doesn't dare to fight spoils whatever lies within 10 of it.
    /// </summary>
    private bool IsGuarded(Component thing) => Enemies.Any(enemy => !Dares(enemy) && Vector3.Distance(enemy.Position, thing.Position) < 10);

    private static bool IsOpenTo(Vector3 place) => IsOpenTo(place, out _);

    /// <param name="end">How far he gets.</param>
    private static bool IsOpenTo(Vector3 place, out Vector3 end)
    {
        // Stays his own position when the search gives no corners, so OpenWayTo then looks for a
        // door right beside him.
        end = Hero.Position;
        if (Scenes.Active.Name == "Home") return true; // its doors open by themselves
        var way = new NavPath();
        bool isOpen = NavQuery.Nearest(place, 1.5f, out var near) && NavQuery.Find(Hero.Position, near, way) && way.Status == NavPathStatus.Complete;
        // An incomplete path still has corners, and the last is where he would be stopped, usually
        // at the door that bars the way.
        if (way.Corners.Count > 0) end = way.Corners[^1].Position;
        return isOpen;
    }

    /// <summary>By the door at which the way ends, or the nearest.</summary>
    private void OpenWayTo(Vector3 place)
    {
        if (IsOpenTo(place, out var end)) return;
        var doors = World.FindAll<DoorObject>().FindAll(door => door.CanInteract);
        var barring = doors.Find(door => Vector3.Distance(door.Position, end) < 2) ?? doors.Where(static door => Away(door) < 20).MinBy(Away);
        if (barring == null) return;
        Use(barring);
        // A door that can still be used hasn't opened. If a body has become the target in its
        // place, that has to be emptied before the door can be tried again.
        if (!barring.CanInteract || Hero.interactionTarget.OrNone()?.Get<MonsterLootObject>() is not { } body) return;
        Use(body); // somebody has fallen on the doorstep
        Use(barring);
    }

    /// <summary>
    /// The first arm that fits decides, so the order matters: quest containers are refused before
    /// the general rule for containers, and the arm for one who plans ahead takes pick-ups, mining
    /// and felling away from the two below it.
    /// </summary>
    private bool IsWorthIt(InteractionObject thing) => thing.CanInteract && Hero.CanInteract(thing) && thing switch
    {
        PasswordContainerObject or QuestContainerObject or LetterObjectWithQuest => false,
        SafeContainerObject { boxTrigger.FirstCheck: true } => false,
        LetterObject => PlansAhead,
        ContainerObject box => !IsOwn(box),
        DoorObject => true,
        UseInteractionObject => !PlansAhead,
        MiningObject { interactionType: InteractionType.WreckingWalls } => true,
        { interactionType: InteractionType.PickUp or InteractionType.Mining } or FellingObject when PlansAhead => IsSought(thing),
        FellingObject => trees < TreesATrip && game.Here != "Home" && thing.CheckInventory(),
        _ => thing.interactionType is InteractionType.PickUp or InteractionType.Mining && thing.CheckInventory(),
    };

    /// <summary>
    /// Without planning, the limit is about four blows, stretched by his health. With a punch of
    /// 10, raised to 12, he takes on less than 76.8 starting health while above 85 HP, but less
    /// than 52.8 below that.
    /// </summary>
    private bool Dares(EnemyCharacterController enemy) =>
        !isCareful || !IsHurt && (PlansAhead ? CanBeat(enemy) : enemy.StartHealth < 4 * MathF.Max(12, Punch(Weapon)) * (State.HP > 85 ? 1.6f : 1.1f));

    /// <summary>
    /// Walks up, holds the key until the thing is done, then loots and waits for the movement to
    /// end. The name is read first because the thing may be gone by the time it is reported.
    /// </summary>
    private void Use(InteractionObject thing)
    {
        string name = thing.Prompt;
        // Near enough is one of four: the thing is gone, it is the target within 3, it is within
        // 1.2, or he stands on the walkable spot closest to it and can't get nearer.
        bool IsAtHand() => thing == null || Hero.interactionTarget == thing.Object && Away(thing) < 3 || Away(thing) < 1.2f
            || NavQuery.Nearest(thing.Position, 3, out var nearest) && Vector3.Distance(nearest, Hero.Position) < 0.3f;
        bool hasCome = Go(() => thing.Position, () => IsHunted || IsAtHand(), name);
        if (IsHunted) return;
        if (PlansAhead && hasCome && thing != null && !thing.CheckInventory()) MakeRoom(IsErrand(thing) ? 250 : Clutter);
        game.Wait(0.3f);
        if (!hasCome || thing == null || Hero.interactionTarget != thing.Object)
        {
            // Without this mark Next would choose the same thing again and he would never get past
            // it.
            dealtWith.Add(thing!);
            Diary.Count("passed over for something nearer");
            return;
        }

        bool IsDone() =>
            thing is ContainerObject ? IsBagOpen || thing.IsSpent : thing == null || !thing.CanInteract || !Hero.CanInteract(thing) || !thing.CheckInventory();
        for (int presses = 0; presses < 3 && !IsDone() && !IsHunted; presses++) // a tool that breaks ends the work, also with a second at hand
            Hold(GameKeys.Interact, Within(8, () => IsDone() || IsHunted), 9, name);
        // Such a thing stays usable after it has served, so being unfinished is no snag.
        bool isForever = thing is SimpleInteractionObject { singleUse: false };
        if (!IsDone() && !isForever && !IsHunted && !Hero.IsDead) Diary.Snag($"{game.Here} {Hero.Position:0.0}: {name} comes to no end");
        // Not marked if a hunter interrupted the work, so he can finish it later.
        if (IsDone() || !IsHunted) dealtWith.Add(thing);
        if (IsDone()) Diary.Count(name);
        // The type test looks at the reference, so a felled tree that is already gone still counts
        // towards TreesATrip.
        if (thing is FellingObject) trees++;
        if (IsBagOpen) Loot();
        Keep(() => { }, () => Hero.movementController.State != CharacterState.Interacting, 5, "ending " + name);
    }

    /// <summary>A careful one comes low and from behind.</summary>
    private void Stalk(EnemyCharacterController enemy)
    {
        if (!Go(() => enemy.Position, () => IsHunted || Away(enemy) < 10, enemy.KindName)) dealtWith.Add(enemy);
        if (IsHunted || dealtWith.Contains(enemy)) return;
        if (isCareful) WalkLow(true);
        Vector3 Way()
        {
            var ahead = enemy.Object.Forward;
            var toHero = Euler.Direction(enemy.Position, Hero.Position);
            // Behind the enemy or well to its side he heads straight for it. Nearer its front he
            // aims 9 away from it, turned towards its back: at 60 degrees off its front the
            // forward part is 0.5 - 0.7 = -0.2 against 0.87 sideways, so he circles round.
            if (!isCareful || Vector3.Dot(ahead, toHero) < 0.3f) return enemy.Position;
            return enemy.Position + Vector3.Normalize(toHero - ahead * 0.7f + new Vector3(0.01f, 0, 0)) * 9;
        }
        Go(Way, Within(25, () => IsHunted || Away(enemy) < 2), enemy.KindName);
        if (Away(enemy) < 2) Hold(GameKeys.Attack, Within(5, () => IsHunted || enemy.IsDead), 6, "striking " + enemy.KindName);
        else if (!IsHunted) dealtWith.Add(enemy);
        WalkLow(false);
    }

    /// <summary>
    /// The key toggles, so it is pressed only when the button shows the other state.
    /// </summary>
    private void WalkLow(bool isLow)
    {
        if (Status.Instance?.SneakButton is { } button && button.IsSelected != isLow) game.Press(GameKeys.Sneak);
    }

    /// <summary>
    /// Holds the attack key until Pauses finds a reason to let go, deals with that reason and
    /// attacks again. It ends when nobody hunts him nearby, he is beaten or dead, or one hold lasts
    /// 60 seconds.
    /// </summary>
    private void Fight()
    {
        var met = new HashSet<EnemyCharacterController>();
        float lost = 0, health = State.HP;
        bool IsLow() => State.HP < (isCareful ? 50 : 25) && !IsMending && InventoryManager.GetCurrentSkillbarItem() != null;
        var watch = WatchForStalemate();
        // Asked on every frame of the hold, so it also keeps the tally. Only drops in health are
        // added: from 80 to 60, up to 70 and down to 65 makes 25 lost, not 15.
        bool Pauses()
        {
            foreach (var hunter in Hunters.Where(hunter => Away(hunter) < 7)) met.Add(hunter);
            lost = lost + MathF.Max(0, health - State.HP);
            health = State.HP;
            return !IsHunted || IsLow() || IsBeaten || IsShortHanded || Threat != null || Sniper != null || watch();
        }

        // Hold has released the attack key by the time the body runs, so he can step or use other
        // keys. The first reason that applies is handled, and the others wait for the next round.
        while (IsHunted && !IsBeaten && Hold(GameKeys.Attack, Pauses, 60, "fighting"))
            if (watch())
            {
                BreakStalemate();
                // A new watch is needed, or the old one could report the same stalemate again at
                // once.
                watch = WatchForStalemate();
            }
            else if (Threat is { } threat) StepAway(threat);
            else if (Sniper is { } sniper) CloseIn(sniper);
            else if (IsShortHanded) Refit();
            else if (IsLow())
            {
                game.Press(GameKeys.Pocket);
                Diary.Count("dressings in a fight");
            }
        // Sorted, so that the same group gives the same text in whatever order they came; two of a
        // kind are named twice.
        foes = string.Join('+', met.Select(enemy => enemy.KindName).Order());
        Diary.Count("laid to rest", met.Count(enemy => enemy.IsDead));
        Diary.Count("health lost", (int)lost);
        if (lost >= 30) Diary.Note($"lost {lost:0} to {foes} with {Weapon?.nameLocalize ?? "his fists"}");
    }
}

/*
 * Carries out one objective of a quest step. Attempt has already obtained the needs and travelled
 * to the step's place when it calls Pursue, which picks the method by the objective's type. None
 * of them reports success: each acts, usually lingers so that the quest can notice, and returns.
 * Play then looks at the node's state and tries again, up to eight times, so giving up early is
 * harmless to the flow but costs a try.
 */
namespace Tavrel.Content.Tests.Playing;

/// <summary>What he does for each kind of objective of a quest.</summary>
internal sealed partial class Newcomer
{
    /// <summary>One way for each kind of objective.</summary>
    private void Pursue(Objective objective, QuestStory story, QuestNode step, Func<bool> isOver)
    {
        // The first matching case wins. A Reach without a Spot or a Finish without an open story
        // matches no case of its own and falls to the default.
        switch (objective)
        {
            case Objective.Reach { Spot: not null }: Approach(() => objective.Target, isOver); break;
            case Objective.Escort escort:
                // The escort's goal can move or vanish, so it is looked up again for each check.
                // Once within 1.5 of it he waits up to 8 seconds for the step to end.
                if (Approach(escort.To.Find, () => isOver() || Vector3.Distance(Hero.Position, escort.To.Find()!.Value) < 1.5f)) Linger(8, isOver);
                if (LocationLoader.Instance is { IsWorked: true }) game.Arrive(PlayerPrefsExtend.GetString("NameNextScene", "")); // they have taken him along
                break;
            case Objective.Use use: UseOrRepair(use, isOver); break;
            case Objective.Answer choice:
                // The answer is set before he uses the thing, because that is what starts the talk
                // in which it is wanted.
                answer = Translations.Format(choice.Caption);
                UseThing(choice.Thing, isOver);
                break;
            case Objective.EnterCode entry: EnterCode(entry, isOver); break;
            case Objective.Search search:
                Fetch(search.Box);
                Linger(2, isOver);
                break;
            case Objective.Take take: TakeFromBox(take, isOver); break;
            case Objective.Mend mend: Mend(mend, isOver); break;
            case Objective.MendHouse: MendHouse(isOver); break;
            case Objective.Defeat defeat: Slay(() => defeat.Foes.Living, isOver); break;
            case Objective.Hunt hunt: Hunt(hunt, step, isOver); break;
            case Objective.Build build: BuildAll(build, story, isOver); break;
            case Objective.Craft craft:
                // Each call of Make is one run, so three wanted take three runs, fewer if the step
                // ends or he dies.
                for (int made = 0; made < craft.Item.amount && !isOver() && !Hero.IsDead; made++) Make(craft.Item.item, story);
                break;
            case Objective.Gather gather: GatherMore(gather.Item, story, isOver); break;
            case Objective.Strip strip: TakeApart(strip.Item, story, isOver); break;
            case Objective.Stand stand:
                // He has to stand within 1 of the mark; the 5 seconds on top leave the quest time
                // to count the full stay.
                if (Approach(() => stand.Target, () => isOver() || Vector3.Distance(Hero.Position, stand.Target!.Value) < 1))
                    Linger(stand.Seconds + 5, isOver);
                break;
            case Objective.Cross cross: Cross(cross, isOver); break;
            case HoldOutObjective:
                Slay(() => Enemies.Where(enemy => enemy.QuestEnemy), isOver);
                Linger(4, isOver);
                break;
            case LoadObjective load: CarryLoad(load, isOver); break;
            case Objective.Smash smash: Smash(smash, isOver); break;
            case UpgradeObjective: UpgradeTheBike(story, isOver); break;
            // The step waits for another quest, so that one is played to its end within this call.
            case Objective.Finish { Open: { } other }: Play(other); break;
            case OfferingObjective offering: LayDown(offering); break;
            case SellObjective: Sell(); break;
            case LosingStreak: PlayTheMachine(isOver); break;
            case BuyObjective: Buy(); break;
            case ErrandObjective: RunErrand(isOver); break;
            case Objective.Feed feed: Feed(feed); break;
            case Objective.BreakOut: BreakOut(); break;
            case TollmanObjective: FaceTheTollman(story, isOver); break;
            case VolunteerObjective:
                GatherUp("Clerk's first-aid box");
                FightTheVolunteer();
                Linger(3, isOver);
                break;
            case MarshalObjective: FaceTheMarshal(isOver); break;
            case SwapObjective: VisitErrandBoard(); break;
            case PlanObjective plan: WorkFromPlan(plan, story, isOver); break;
            case Objective.Assemble assemble: Assemble(assemble.ObjectName, isOver); break;
            case VoyageObjective voyage: Sail(voyage.To); break;
            case Objective.Apply apply: Apply(apply, isOver); break;
            // Nothing is left to do but wait: up to 60 seconds where waiting is the objective,
            // otherwise 2.
            default: Linger(objective is Objective.Wait ? 60 : 2, isOver); break;
        }
    }

    private void UseOrRepair(Objective.Use use, Func<bool> isOver)
    {
        // A repair window counts as an end too, since using a broken thing may open it before the
        // step is over. The key then pressed acts on that window.
        UseThing(use.Thing, () => isOver() || IsRepairOpen);
        if (!isOver()) Linger(2, () => isOver() || IsRepairOpen);
        if (IsRepairOpen) game.Press(GameKeys.TakeAll);
    }

    private void EnterCode(Objective.EnterCode entry, Func<bool> isOver)
    {
        UseThing(entry.Lock, () => game.Sees("Confirm"));
        if (!game.Sees("Confirm")) return;
        // A code of 407 clicks "Digit 4", "Digit 0" and "Digit 7", in that order, before it is
        // confirmed.
        foreach (char digit in entry.Code) game.Click("Digit " + digit);
        game.Click("Confirm");
        Linger(2, isOver);
    }

    private void TakeFromBox(Objective.Take take, Func<bool> isOver)
    {
        if (take.Box?.Object.GetInParent<ContainerObject>() is { } container) UseOn(container, () => IsBagOpen || isOver());
        // Loot is called even if no container was found or opened. Each item is asked for as a set
        // of its own.
        Loot([.. take.Items.Select(item => new ItemSet(item))]);
        Linger(2, isOver);
    }

    private void Mend(Objective.Mend mend, Func<bool> isOver)
    {
        // He is near enough when the button shows, whatever the distance. If it never does, he
        // returns and leaves the step open.
        if (!Approach(() => mend.Target, () => game.Sees("RepairThis"))) return;
        foreach (string button in (string[])["RepairThis", "ForResources", "Mend"]) game.Click(button);
        game.Press(Key.Escape);
        Linger(2, isOver);
    }

    private void MendHouse(Func<bool> isOver)
    {
        game.Press(GameKeys.Repair);
        foreach (string button in (string[])["ForResources", "Mend"]) game.Click(button);
        game.Press(Key.Escape);
        Linger(2, isOver);
    }

    private void Hunt(Objective.Hunt hunt, QuestNode step, Func<bool> isOver)
    {
        // A hunt that names no place can't be done at home, so he goes out to a level first.
        // Elsewhere he stays where he is.
        if (step.Place == null && game.Here == "Home" && !TravelTo(nameof(SceneName.LevelJungleEasy))) return;
        Slay(() => Enemies.Where(enemy => hunt.Kind == null || enemy.LocalizationNameKey == hunt.Kind), isOver);
        // If no enemy of the kind is left and the step is still open, he calls Renew so that the
        // next try can find more. A Kind of null accepts every enemy.
        if (!isOver() && !Hero.IsDead && !Enemies.Any(enemy => hunt.Kind == null || enemy.LocalizationNameKey == hunt.Kind)) Renew();
    }

    private void BuildAll(Objective.Build build, QuestStory story, Func<bool> isOver)
    {
        // A round counts even if Erect gave up for want of parts. What is missing then is left to
        // the next try.
        for (int built = 0; built < build.Item.amount && !isOver() && !Hero.IsDead; built++)
        {
            Erect(build.Item.item, story);
            Linger(1.5f, isOver);
        }
    }

    private void Smash(Objective.Smash smash, Func<bool> isOver)
    {
        // The 30 seconds inside run out before the 32 given to Hold, so a device that lasts too
        // long ends the blows in the ordinary way. Being hunted ends them as well.
        if (smash.Device is { } device && Approach(() => smash.Target, () => isOver() || Away(device) < 2))
            Hold(GameKeys.Attack, Within(30, () => isOver() || device.IsDead || IsHunted), 32, "breaking " + device.Name);
        Linger(2, isOver);
    }

    private void Apply(Objective.Apply apply, Func<bool> isOver)
    {
        // The item has to be in the bag by now; Attempt sees to the objective's needs beforehand.
        Handle("right", Bag.Find((uint)apply.Item)!);
        // A kit only opens its window on the click and still has to be told what to repair, while
        // other items need no more than the click.
        if (RepairKitUI.IsKit(Bag.Find((uint)apply.Item))) UseRepairKit();
        CloseBag();
        Linger(2, isOver);
    }
}

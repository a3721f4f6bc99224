namespace Tavrel.Content.Quests;

/// <summary>What a step asks of the player. The marks in the world, the content check and the scripted player go by it.</summary>
internal abstract partial record Objective : ILeadsOn
{
    /// <summary>What the hero must have for it.</summary>
    public virtual ItemSet[] Needs => [];

    /// <summary>What he has to find for it, wherever it lies.</summary>
    public virtual ItemSet[] Sought => Needs;

    /// <summary>Whether the hero has found all of it already.</summary>
    public virtual bool IsHad => Sought is { Length: > 0 } items && QuestItems.Serve(items);

    /// <summary>What he is to have with him for it. If it waits in the letterbox, he is told.</summary>
    public virtual ItemSet[] Expected => Needs;

    /// <summary>All of them must hold for it to count.</summary>
    public Catch[] Catches { get; init; } = [];

    /// <summary>What the step's words tell him to fetch on the way, and the unique name of the box with it. That has a mark until he has done so.</summary>
    public (ItemName Item, string Box)[] Errands { get; init; } = [];

    public bool MayCount => Array.TrueForAll(Catches, one => one.Holds);

    /// <summary>Nothing that the hero could do now would further it: his level, the hour, the weather or somebody else is not ready.</summary>
    public virtual bool HasToWait => Array.Exists(Catches, static one => one is Catch.Hours or Catch.Weather && !one.Holds);

    /// <summary>A bench is at work on it, and until that is done there is nothing for the hero to do there.</summary>
    public virtual bool IsBeingMade => false;

    /// <summary>The hero is in the middle of it, or it has to be done in so many seconds: nothing else is to lead him away from it.</summary>
    public virtual bool IsUrgent => IsTimed;

    public virtual bool IsFind => false;

    /// <summary>How many have fallen for it here of whom the quests haven't heard yet.</summary>
    public virtual int Unheard => 0;

    /// <summary>Whether the quest fails unless this is done in time.</summary>
    public bool IsTimed { get; init; }

    /// <summary>Somebody counts on the hero until it is done.</summary>
    public bool IsAwaited { get; init; }

    private static bool IsBusy(QuestThing person) => person is QuestPerson or QuestResident && person.Interaction is { CanInteract: false };

    /// <summary>Where its mark stands in the open scene.</summary>
    public virtual Vector3? Target => Destination?.Find();

    /// <summary>The nearest of many things in the open scene that would do. The arrow may lead there, and the map marks it, but no mark hovers over any of them.</summary>
    public virtual Vector3? OneOfMany => null;

    /// <summary>The spot that the hero has to get to.</summary>
    public virtual Spot? Destination => null;

    /// <summary>The place that is starred on the world map, besides the step's own if it has one.</summary>
    public virtual SceneName? NextPlace => null;

    /// <summary>The hero is elsewhere, and all that he lacks for it lies in his boxes at home.</summary>
    public bool IsLeftAtHome => Scenes.Active.Name != nameof(SceneName.Home) && IsInHisBoxes;

    /// <summary>At home, the box with something that he has yet to take along.</summary>
    public Vector3? BoxToOpen
    {
        get
        {
            if (Scenes.Active.Name != nameof(SceneName.Home) || !IsInHisBoxes) return null;
            var lacking = Array.Find(Brought, static set => !QuestItems.IsAtHand(set))!;
            return HomeStock.Boxes.FirstOrDefault(box => box.ExistItem((int)lacking.item)) is { } box ? box.Position : null;
        }
    }

    /// <summary>What he hands over, and may have to fetch from home.</summary>
    protected virtual ItemSet[] Brought => [];

    protected bool IsInHisBoxes => Brought is { Length: > 0 } items && !QuestItems.AreAtHand(items) && QuestItems.Serve(items, withHome: true);

    /// <summary>Arrive in the step's place, or at a spot in it.</summary>
    public sealed record Reach(Spot? Spot) : Objective
    {
        /// <summary>A light leads the way: neither arrow nor map does.</summary>
        public bool IsLed { get; init; }

        /// <summary>What the hero is to take along.</summary>
        public ItemSet[] Load { get; init; } = [];

        public override ItemSet[] Sought => Load;
        protected override ItemSet[] Brought => Load;
        public override Spot? Destination => Spot;
        public override bool IsUrgent => base.IsUrgent || IsLed;
    }

    /// <summary>Use a thing or talk to somebody, handing over what is needed.</summary>
    public sealed record Use(QuestThing Thing, ItemSet[] Items) : Objective
    {
        /// <summary>Holds the items for a hero who lacks them. The mark is on it until he has them.</summary>
        public QuestBox? Source { get; init; }

        /// <summary>Where in the place they are had, for a quest that ends when the hero leaves. The mark is there until he has them, and none of his own at home count.</summary>
        public Spot? FoundNear { get; init; }

        /// <summary>The title of the deal popup in which the items are handed over; null for a mere talk.</summary>
        public string? DealTitle { get; init; }

        /// <summary>A repair window opens, which lists what is missing.</summary>
        public bool IsRepair { get; init; }

        /// <summary>What lies in his boxes counts too: the window fetches it.</summary>
        public bool TakesFromBoxes => IsRepair && Thing.Spot.Scene == SceneName.Home;

        public override ItemSet[] Needs => Items;
        public override Vector3? Target => (QuestItems.AreAtHand(Items) ? null : Source?.Object?.Position ?? FoundNear?.Find()) ?? Thing.Object?.Position;
        public override bool HasToWait => base.HasToWait || IsBusy(Thing) || IsLeftAtHome;
        public override SceneName? NextPlace => IsInHisBoxes ? SceneName.Home : null;
        protected override ItemSet[] Brought => Source == null && FoundNear == null && !TakesFromBoxes ? Items : [];
    }

    /// <param name="Caption">The term on the button to press.</param>
    public sealed record Answer(QuestThing Thing, string Caption, ItemSet[] Items) : Objective
    {
        public override ItemSet[] Needs => Items;
        public override Vector3? Target => Thing.Object?.Position;
        public override bool HasToWait => base.HasToWait || IsBusy(Thing);
    }

    /// <summary>Type the code at a lock.</summary>
    public sealed record EnterCode(QuestThing Lock, string Code) : Objective
    {
        public override Vector3? Target => Lock.Object?.Position;
    }

    public sealed record Search(QuestBox Box) : Objective
    {
        public override bool IsFind => true;
        public override ItemSet[] Sought => Box.Items;
        public override Vector3? Target => Box.Object?.Position;
    }

    /// <summary>Take these out of the place's box of that unique name.</summary>
    public sealed record Take(string BoxName, ItemName[] Items) : Objective
    {
        public BoxTrigger? Box => BoxTriggerCache.Instance.FindByUniqueName(BoxName);

        public override bool IsFind => true;

        /// <summary>None of it is in the box, whatever he has done with it since.</summary>
        public override bool IsHad => !Array.Exists(Items, item => Box?.ExistItem((int)item) == true);

        public override ItemSet[] Sought => [.. Items.Select(item => new ItemSet(item, 1))];
        public override Vector3? Target => Box?.Position;
    }

    /// <summary>Enemies whom the quest has brought.</summary>
    public sealed record Defeat(QuestFoes Foes) : Objective
    {
        public override int Unheard => Foes.JustFallen.Count();

        /// <summary>The last one keeps the mark until his death is known, so that no other task has it for a moment.</summary>
        public override Vector3? Target => (Foes.Living.FirstOrDefault() ?? Foes.JustFallen.FirstOrDefault())?.Position ?? (Foes.AreStaged ? Foes.Spot.Find() : null);
    }

    /// <summary>Enemies who are there anyway: of one kind, or of any.</summary>
    public sealed record Hunt(string? Kind) : Objective
    {
        public override Vector3? OneOfMany => Workplaces.Quarry(Kind);

        public override int Unheard => World.FindAll<EnemyCharacterController>()
            .Count(enemy => enemy is { IsDeathUntold: true, QuestEnemy: false } && (Kind == null || enemy.LocalizationNameKey == Kind));
    }

    /// <summary>Bring somebody to a spot. While he lies hurt or waits, the mark is on him.</summary>
    public sealed record Escort(QuestCompanion Companion, Spot To) : Objective
    {
        public override Spot? Destination => To;

        public override Vector3? Target
        {
            get
            {
                if (Companion.Follower is { IsFollowingMainCharacter: false } waiting) return waiting.Position;
                if (To.IsHere) return To.Find();
                return null;
            }
        }
    }

    /// <summary>Be there for so many seconds on end.</summary>
    public sealed record Stand(Spot Spot, int Seconds) : Objective
    {
        private const float AtIt = 2.4f;

        public override Spot Destination => Spot;
        public override bool IsUrgent => base.IsUrgent
            || Target is { } place && PlayerMainCharacterController.Instance is { } hero && Vector3.Distance(place, hero.Position) < AtIt;
    }

    /// <summary>Get from one spot to the other without leaving the place.</summary>
    public sealed record Cross(Spot From, Spot To, Func<bool> IsUnderWay) : Objective
    {
        public override Spot Destination => IsUnderWay() ? To : From;
        public override bool IsUrgent => base.IsUrgent || IsUnderWay();
    }

    /// <summary>Get out of the prison, past the box with the hero's things.</summary>
    public sealed record BreakOut : Objective
    {
        public override Vector3? Target => World.Find<PrisonPlayerLootBox>() is { LootInteractionObject.boxTrigger.IsEmpty: false } box
            ? box.Position : World.Find<LocationExit>()?.Position;
    }

    /// <summary>Break the nearest device of that kind.</summary>
    public sealed record Smash(string Kind) : Objective
    {
        public StationaryDeviceCharacterController? Device => World.FindAll<StationaryDeviceCharacterController>()
            .Where(device => !device.IsDead && device.LocalizationNameKey == Kind).MinBy(device => device.DistanceToPlayer);

        public override Vector3? Target => Device?.Position;
    }

    /// <summary>Finish these quests, in any order. It leads to wherever the one in hand goes on.</summary>
    public sealed record Finish(params string[] Quests) : Objective
    {
        /// <summary>The one that the player follows, or else the first that has something to do.</summary>
        public Quest? InHand => QuestJournal.Instance?.ActiveQuests.Where(quest => Quests.Contains(quest.Id))
            .OrderByDescending(static quest => quest.Id == Guide.Led).FirstOrDefault(static quest => TrackQuestHUDController.GetNextTask(quest) != null);

        public override SceneName? NextPlace => InHand?.Nodes.Find(static node => node is { State: QuestNodeState.Active, Place: not null }) is { } step
            ? GameManager.ConvertToSceneName(step.Place!) : null;

        /// <summary>The first that is still to be done.</summary>
        public QuestStory? Open => Quests.Where(id => !QuestUtilities.IsQuestSuccessful(id)).Select(QuestBook.Find).FirstOrDefault();
    }

    /// <summary>Something happens by itself, or by a script.</summary>
    public sealed record Wait : Objective
    {
        /// <summary>Only time has to pass. Whoever goes to a place that it names makes it shorter.</summary>
        public bool IsPause { get; init; }

        /// <summary>What whoever is there waits for.</summary>
        public Func<ItemSet[]>? For { get; init; }

        public override bool HasToWait => base.HasToWait || IsPause && At == null || IsLeftAtHome;
        public override bool IsUrgent => base.IsUrgent || IsPause;

        /// <summary>Where the hero finds whoever or whatever it depends on, in the open place.</summary>
        public Func<Vector3?>? At { get; init; }

        /// <summary>The place where it happens, if that is drawn by chance.</summary>
        public Func<SceneName?>? In { get; init; }

        /// <summary>Anybody in that place will do.</summary>
        public bool IsHunt { get; init; }

        public override Vector3? Target => At?.Invoke();
        public override SceneName? NextPlace => IsInHisBoxes ? SceneName.Home : In?.Invoke();
        public override ItemSet[] Expected => Brought;
        protected override ItemSet[] Brought => For?.Invoke() ?? [];
        public override Vector3? OneOfMany => IsHunt && NextPlace is { } place && GameManager.Scenes[place] == Scenes.Active.Name ? Workplaces.Quarry(null) : null;
    }
}

namespace Tavrel.Content.Tutorial;

/// <summary>What the <see cref="Guide"/> adds to a step.</summary>
internal sealed class Lesson
{
    /// <summary>The first whose control is in sight is shown.</summary>
    public List<Func<IEnumerable<Advice>>> Hints { get; } = [];

    /// <summary>Sent when the hero is on the map during the step; it rings the step's place.</summary>
    public string? MapMessage { get; set; }
}

/// <summary>A quest of the first days. An arrow leads to each step, and whatever the hero has done ahead of a step counts.</summary>
internal abstract class GuidedStory(string id) : QuestStory(id)
{
    private const float LowHealth = 55;
    private const int ClothForOne = 3;

    /// <summary>Metres from Rick's table, in the middle of the house, to the end of the yard.</summary>
    private const float Yard = 18;

    /// <summary>The lesson of each step, by node id.</summary>
    public Dictionary<string, Lesson> Lessons { get; } = [];

    public bool IsRunning => Running is { State: QuestState.Active };

    /// <summary>Of a story that has begun.</summary>
    public QuestNode? ActiveStep => Running!.Nodes.Find(static node => node is { State: QuestNodeState.Active, Objective: Objective });

    public Lesson? ActiveLesson => ActiveStep is { } step ? Lessons.GetValueOrDefault(step.Id) : null;

    /// <summary>Where the hero gathers for the craft quests is his own business.</summary>
    public bool LeadsAcrossTheMap => Start != QuestStart.CraftList;

    /// <summary>Have these in the bag. The arrow leads to the nearest of what they are gathered from, or else to the box that has some.</summary>
    protected Step Gather(string node, ItemSet set, string gatherable)
    {
        var objective = new Objective.Collect([set]) { From = "Thing/" + gatherable[(gatherable.LastIndexOf('/') + 1)..] };
        var step = Step(node, objective);
        Suffix(step.Node, _ => objective.BoxInstead is { } box
            ? "\n" + Translations.Fill(Translations.Format("Quest/LookIn"), ("box", Translations.InSentence(box.TitleInWords))) : "");
        return CountItems(step, [set], needsAll: true, withHome: true);
    }

    /// <summary>As <see cref="QuestStory.Search"/>, unless he has them already, such as from the pockets of the dead.</summary>
    protected Step Fetch(string node, QuestBox box)
    {
        var step = Search(node, box);
        step.Node.Conditions.RemoveAll(static condition => condition is UseCondition);
        return step;
    }

    /// <summary>As <see cref="QuestStory.Craft"/>, but what he has already counts.</summary>
    protected Step Make(string node, ItemName item, int count = 1) =>
        Or(Craft(node, item, count).OnStart(new CallQuestAction(quest => quest.GetCounter(node)!.Value = Math.Min(CountOwned(item), count - 1))),
            () => CountOwned(item) >= count);

    /// <summary>
    /// The step is only there for the making of that: whoever has one needs nothing for it. What it takes besides, and no step brings, is named from the start:
    /// he may have to go far for it.
    /// </summary>
    protected Step ForMaking(Step step, ItemName item)
    {
        Suffix(step.Node, quest => string.Concat(Objective.Craft.PartsOf(item)
            .Where(part => QuestItems.Count((int)part.item, withHome: true) < part.amount && !quest.Nodes.Exists(node =>
                node.Objective is Objective other && Array.Exists(other.Sought, sought => sought.item == part.item)))
            .Select(part => CountOf(step.Node, part, withHome: true))));
        return Or(step, () => Owns(item));
    }

    protected static bool Owns(ItemName item) => CountOwned(item) > 0;

    protected static int CountOwned(ItemName item) => (int)QuestItems.Count((int)item, withHome: true) + QuestBuildings.CountByResult(item)
        + InventoryManager.GetAllCurrentEquippableItemsInventory().Count(worn => worn.ID == (uint)item);

    /// <summary>The step is also done when that holds.</summary>
    protected static Step Or(Step step, Func<bool> holds)
    {
        step.Node.NeedsAny = true;
        step.Node.Conditions.Add(new TestQuestCondition(_ => LocationLoader.Instance is { IsShown: false } && holds()));
        return step;
    }

    /// <param name="hints">Each is a control, and the name of its words. One that can't be used says itself why.</param>
    protected Step Hinted(Step step, params (string Control, string Words)[] hints)
    {
        var advice = Array.ConvertAll(hints, hint => TutorialScreen.Advice(hint.Control, hint.Words));
        LessonOf(step).Hints.Add(() => advice.Where(static its => InterfaceSystem.Current.FindArea(its.Control)?.Object.Get<Control>() is not { IsUsable: false }));
        return step;
    }

    /// <summary>At home, rings lead through the book or the building plan. Whoever is on his way out has other plans.</summary>
    protected Step HintedAtHome(Step step, Func<IEnumerable<Advice>> advise) => Advised(step, () => IsHomeAtHand ? advise() : []);

    /// <summary>What is ringed depends on the moment.</summary>
    protected Step Advised(Step step, Func<IEnumerable<Advice>> advise)
    {
        LessonOf(step).Hints.Add(advise);
        return step;
    }

    private static bool IsHomeAtHand => Scenes.Active.Name == nameof(SceneName.Home) && (Controls.IsInWindow
        || PlayerMainCharacterController.Instance is { Position: var hero } && Vector2.Distance(new(hero.X, hero.Z), HomeOfTheFirstDays.RicksTable) < Yard);

    /// <summary>Makes a piece and sets it up at home. As soon as he has the parts, rings lead there.</summary>
    /// <param name="site">Where it is best set up.</param>
    /// <returns>The step of setting it up.</returns>
    protected Step Furnish(ItemName piece, Spot? site = null)
    {
        HintedAtHome(Make("Craft", piece), () => HasPartsFor(piece) ? CraftingAdvice.Crafting(piece) : []);
        return HintedAtHome(Build("Place", piece, site: site), () => QuestItems.Count((int)piece) > 0 ? CraftingAdvice.Placing(piece) : []);
    }

    private static bool HasPartsFor(ItemName piece) =>
        ItemManager.database.Crafting(BlueprintCategory.Furniture)?.Making((uint)piece) is { } blueprint
        && GameManager.Instance!.LVL >= blueprint.accessLevel && HomeStock.Has(blueprint.requiredItems);

    /// <summary>A fight in which a ring leads to the bandages once the hero needs them: in the pocket, in the bag, or else in the book.</summary>
    /// <param name="needsThem">Otherwise from half his health down.</param>
    protected Step WithBandages(Step fight, Func<bool>? needsThem = null)
    {
        LessonOf(fight).Hints.Add(() =>
        {
            if (needsThem != null ? !needsThem() : GameManager.Instance!.HP >= LowHealth) return [];
            if (IsCarried(ItemName.Heal_Bandages)) return InPocketOrBag(ItemName.Heal_Bandages, "Use", "Heal");
            return QuestItems.Count((int)ItemName.Resources_Cloth) >= ClothForOne ? [TutorialScreen.Advice("BlueprintsButton", "MakeBandages")] : [];
        });
        return fight;
    }

    /// <summary>A fight that begins with a look at the first who comes, once all has been said, unless another fight is still going on.</summary>
    /// <param name="show">In place of a short look at him and the hero.</param>
    protected static Step ComingInSight(Step fight, Action<SceneObject>? show = null) => fight.OnStart(new CallQuestAction(_ => QuestStage.Change(() =>
    {
        if (PlayerMainCharacterController.Instance is not { HuntingEnemiesCount: 0 } || fight.Node.Objective is not Objective.Defeat { Foes: { IsWanted: true } foes }) return;
        foes.Put();
        if (foes.Living.FirstOrDefault() is not { Object: var first }) return;
        if (show != null) show(first);
        else CameraController.Instance?.Meet(first);
    })));

    /// <summary>
    /// A pause between two fights, in which no time passes in a talk or window. After its first moments, the hero ends it by going to meet the next who come,
    /// or by standing still, if there is nothing left to see to.
    /// </summary>
    /// <param name="road">Where they come from.</param>
    protected Step Breathe(string node, Spot road)
    {
        const int MostSeconds = 14, SecondsToLookUp = 3;
        const float MeetsThem = 7;
        var step = Pause(node, MostSeconds, road);
        step.Node.Conditions[0] = new TestQuestCondition(quest =>
        {
            if (QuestAlertUI.Instance is not { } talk || QuestAlertUI.IsWindowOpen || talk.IsAboutToTellOf(quest.Id)) return false;
            int left = --quest.GetCounter(node)!.Value;
            if (left <= 0) return true;
            return left <= MostSeconds - SecondsToLookUp
                && (IsNear(road, MeetsThem) || talk.Attention.SecondsAtRest >= SecondsToLookUp && !HasSomethingToSeeTo());
        });
        return step;

        // A bandage would do him good, or somebody lies there whom nobody has searched.
        static bool HasSomethingToSeeTo() => ABandageIsDue()
            || LocationSettings.Instance is { } yard && yard.Interactables.Exists(static thing => thing.OrNone() is { IsFreshBody: true });
    }

    /// <summary>Whether a bandage would heal as much as it can.</summary>
    protected static bool ABandageIsDue() =>
        GameManager.Instance is { } game && game.GetMaxHP() - game.HP >= ItemManager.database[ItemName.Heal_Bandages].Healing;

    /// <summary>
    /// Rick calls the hero in (node/Cry), and tells him face to face what it is about. Whoever stands beside him needs no call, and whoever goes off without
    /// a word hears it on his way.
    /// </summary>
    protected Step HearRick(string node)
    {
        const float FaceToFace = 3;
        string call = Term(node + "/Cry");
        return Or(Talk(node, Resident(HomeOfTheFirstDays.WoundedRick)), static () => IsWithRick() || Scenes.Active.Name != nameof(SceneName.Home))
            .OnStart(new CallQuestAction(_ => QuestStage.Change(() => { if (!IsWithRick()) Status.Instance?.AddQuestMessage(call); })));

        static bool IsWithRick() => World.FindObject(HomeOfTheFirstDays.WoundedRick) is { } rick
            && PlayerMainCharacterController.Instance is { } hero && Vector3.Distance(rick.Position, hero.Position) < FaceToFace;
    }

    /// <summary>Use one of these, from the bag or the pocket. Whoever has none left has done so.</summary>
    /// <param name="orElse">What his key may have taken instead.</param>
    protected Step UseUp(string node, ItemName item, string words, ItemName orElse)
    {
        var step = Or(Consume(node, item), () => !IsCarried(item));
        step.Node.Conditions.Add(On($"UseItem:{orElse}"));
        LessonOf(step).Hints.Add(() => InPocketOrBag(item, "Use", words));
        return step;
    }

    /// <summary>During the step, rings lead to the pocket if its key takes that item, or else to the bag, to that item and to one of the bag's buttons. The step doesn't wait for it.</summary>
    /// <param name="words">The name of the words beside the item; those beside the bag end in InBag, and those beside the button in Now.</param>
    protected Step HintedInBag(Step step, ItemName item, string button, string words, Func<bool> isNeeded)
    {
        LessonOf(step).Hints.Add(() => isNeeded() && !HasItsKey() ? InPocketOrBag(item, button, words) : []);
        return step;

        // For a while a key of its own puts on what he has found, and says so.
        bool HasItsKey() => !Controls.IsInWindow && PlayerMainCharacterController.Instance?.NewGear.Offered.Any(gear => gear.ID == (uint)item) == true;
    }

    /// <summary>A step with time to change bags, in case a larger one has turned up.</summary>
    protected Step WithBackpack(Step step) =>
        HintedInBag(step, ItemName.Clothes_RegularBackpack, "Use", "Pack", static () => IsInUse(ItemName.Clothes_Postbag));

    /// <summary>A step with time to change, in case a shirt has turned up.</summary>
    protected Step WithShirt(Step step) =>
        HintedInBag(step, ItemName.Clothes_TShirt, "Use", "Wear", static () => IsInUse(ItemName.Clothes_HospitalGown));

    protected static bool IsInUse(ItemName item) => InventoryManager.CountInUse((uint)item) > 0;

    protected static bool IsCarried(ItemName item) =>
        QuestItems.Count((int)item) > 0 || InventoryManager.GetCurrentSkillbarItem()?.ID == (uint)item;

    private static Advice[] InPocketOrBag(ItemName item, string button, string words)
    {
        bool isAtHand = Status.AtHand?.ID == (uint)item;
        var first = isAtHand ? TutorialScreen.Advice("Belt/Pocket", words) : TutorialScreen.Advice("BagBtn", words + "InBag");
        if (InventoryManager.Find((uint)item) is not { } piece) return isAtHand ? [first] : [];
        if (InventoryWindow.Instance?.selected?.item == piece) return [TutorialScreen.Advice(button, words + "Now")];
        return [TutorialScreen.Advice($"Inventory/Slot {piece.index + 1}", words), first];
    }

    protected Step Travel(string node, SceneName scene, string mapMessage)
    {
        var step = Go(node, scene);
        LessonOf(step).MapMessage = mapMessage;
        return step;
    }

    private Lesson LessonOf(Step step) => Lessons.TryGetValue(step.Node.Id, out var lesson) ? lesson : Lessons[step.Node.Id] = new();
}

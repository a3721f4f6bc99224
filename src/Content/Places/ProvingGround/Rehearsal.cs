/*
 * Lays out people and quest props on one site, and has a quest running for them to refer to.
 * Register makes the quest once and adds the scene; building the scene calls Build and then puts
 * an Understudy on the ground. Half a second after starting, the Understudy finds or starts the
 * quest and binds a copy of Rick to it.
 */
namespace Tavrel.Content.Places;

/// <summary>One of each kind of person and of each thing that quests use, in two rows: <c>./play --scene Rehearsal</c></summary>
[ContentModule]
internal static class Rehearsal
{
    /// <summary>
    /// Serves as scene key, quest name and awaited message, and is handed to the people and props
    /// that refer to the quest.
    /// </summary>
    public const string Name = "Rehearsal";

    public static void Register()
    {
        var quest = new Quest(Name);
        // The only node waits for a message called "Rehearsal".
        quest.Nodes.Add(new("Wait") { Conditions = { new MessageQuestCondition(Name) } });
        Catalogue.AddScene(Name, _ =>
        {
            var site = Build(SceneName.Rehearsal);
            site.Ground.Add<Understudy>(stage => stage.Quest = quest);
        });
    }

    public static Site Build(SceneName scene)
    {
        var site = new Site(growth: 0.3f);
        site.Ground.Add<NavFloor>(floor => floor.Size = new(70, 70));
        site.Light(hour: 11);
        site.Person(TypeCharacter.Juja, -3, 2).Chats();
        site.Person(TypeCharacter.Adventurer, -6, 1).Talks("Jill", Name);
        site.Person(TypeCharacter.Johnny, -6, -3).Talks("Johnny", Name).Walks("Johnny");
        site.Person(TypeCharacter.Marina, -14, -8).Accompanies("Marina", damage: 8);
        site.Person(TypeCharacter.FellowInMisery, 0, 6).Chats();
        // Stands on the same spot as the FellowInMisery above, who is thus inside it; move both or
        // neither.
        site.Cage(new(0, 6), 170, Name, "Cage", ItemName.Resources_Rope);
        site.ForcedCage(new(5, 8), 170, Name, "Forced cage");
        site.Burial(new(4, 3), 0, Name, "Grave");
        site.Bonfire(new(-4, 6), Name);
        site.Letter(new(5, -6), noteID: 2);
        site.TrailToFollow("TrailFound", new(9, 2), new(14, 3), new(16, 8));
        site.BodyToBurn(new(-9, 8), 30);
        site.RiggedCar(new(-20, 18), 60, "Pickup");
        // Kept in a variable because the hint below points its arrow at this very object. The spot
        // repeats the truck's coordinates by hand.
        var truck = site.Put(Stock.Jeep, 22, -16, 40);
        site.Spot("By the truck", new(22, -16), 0, room: 0).Volume(4).Add<BusHint>(hint =>
        {
            hint.BusArrow = TutorialScreen.ArrowOver(truck, height: 110);
            hint.HintArrow = TutorialScreen.Hint(null, "Interact", "Interact");
        });
        site.Roadblock(new(-10, 18), 0);
        site.Rockfall(new(0, 18), 0);
        site.CarToMine(new(10, 18), 80, Name, "Car");
        site.CarBomb(new(20, 18), 100, "Car bomb");
        site.Point("Target", new(14, -6)).ThrowTarget("Thing/Body");
        site.Point("Far point", new(-6, -14));
        site.Arrive(scene, default, new(0, 5));
        return site;
    }

    /// <summary>Begins a quest that never ends, and lets it bring Rick.</summary>
    private sealed class Understudy : Component
    {
        /// <summary>
        /// Has to be set while the component is being added, as Register does, since Started hands
        /// it to the journal.
        /// </summary>
        public Quest Quest = null!;

        protected override void Started() => After(0.5f, () =>
        {
            // A quest already in the journal under this name is taken up again, so that a second
            // visit does not start another.
            var running = QuestJournal.Instance!.FindQuest(Name) ?? QuestJournal.Instance.StartQuest(Quest);
            // Rick's template must be in the catalogue under his follower key; the lookup is not
            // checked, and a null would throw here.
            Catalogue.Template(Followers.Key(TypeCharacter.Rick))!.Copy(new Vector3(2, 0, 0)).Need<FollowerCharacterController>()
                .SetQuestReference(running, "Rick", "", 150, FollowerCharacterController.FollowerDeathState.Injured, true, false, null);
        });
    }
}

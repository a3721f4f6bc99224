using Tavrel.Engine.Navigation;

namespace Tavrel.Content.Places.ProvingGround;

/// <summary>The yard where developers try things, and where speed is measured.</summary>
public static class MobTest
{
    private const int Followers = 60;

    public static void Build(Scene scene)
    {
        Everywhere.State();
        var site = new Site(shore: (x, z) => -x - z - 22 + 1.5f * MathF.Sin((x - z) * 0.2f));
        var land = site.Land;
        land.Path(1.35f, new(-40, 6), new(-18, 5), new(-7, 1.5f), new(1, -1.5f), new(9, -2.5f), new(22, -9), new(40, -9));
        land.Path(0.9f, new(1, -1.5f), new(2.5f, 5));
        land.Woodland(new(12, 4), 4);
        land.Earth(new(5.5f, -3), 2.4f);
        site.Ground.Add<NavFloor>(floor => floor.Size = new(70, 70));
        site.Light(hour: 17);
        new SceneObject("GameManager").Add<GameManager>();
        SoundKeepers.Place();

        var house = new House(site, Timber.Parts, -2, 13,
            "+-+w+-+-+",
            "|. .|. .|",
            "+ + d + +",
            "w. .|. .w",
            "+-+d+-+-+");
        house.Put(Stock.Bed, 0, 0);
        house.Put(Stock.Table, 2.6f, 0.4f);
        house.Put(Stock.Stove, 3, 1, 270);

        site.Put(Stock.Campfire, 5.5f, -3);
        site.Fire(5.5f, 0.25f, -3);
        site.Put(Stock.Log, 5.2f, -5, 10, 0.85f);
        site.Put(Stock.Crate, -3.6f, -3.6f, 14);
        site.Put(Stock.Barrel, -4.0f, -4.5f);
        site.Put(Stock.Letterbox, 2.6f, 6.4f, 200);
        site.Put(Stock.Wreck, -8, -6, 75);
        site.Forest(160, (x, z) => MathF.Abs(x) + MathF.Abs(z) > 13 && !(x is > -5 and < 9 && z > 0));

        var hero = Person("Hero", default, Movements.Living);
        hero.Tag = "Player";
        hero.Need<NavAgent>().Priority = 0;
        (hero.Need<Creature>().IsKeptInView, hero.Need<Creature>().Tool) = (true, Tools.Axe);
        hero.Add<Stroller>();
        hero.Add<Noises>(noises => noises.Voice = "hero");
        string[] late = ["Clerk", "Miner", "Patient", "Bather"];
        for (int i = 0; i < Followers; i++)
        {
            var (sine, cosine) = MathF.SinCos(i * 2.4f);
            float away = 5 + 9 * MathF.Sqrt(i / (float)Followers);
            Person(late[i % late.Length], new(sine * away, 0, cosine * away), Movements.LateShift).Add<Follower>().Object.Add<Ragdoll>()
                .Object.Add<Noises>(noises => (noises.Voice, noises.Mumbles) = (i % late.Length == 0 ? "clerk" : "cadaver", true));
        }

        FollowingCamera.On(hero);
        Everywhere.Hud();
        SlotWindow.Build();
    }

    private static SceneObject Person(string who, Vector3 place, StateMachine movements)
    {
        var person = new SceneObject(who) { Position = place, Yaw = Turn.Yaw(-place) };
        person.Add<Creature>(creature => creature.Key = "Models/" + who);
        person.Add<NavAgent>(agent => (agent.Speed, agent.StoppingDistance) = (Chance.Range(0.8f, 1.3f), 1.2f));
        person.Add<Animator>(animator => animator.Controller = movements);
        return person;
    }
}

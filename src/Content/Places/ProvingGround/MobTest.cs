/*
 * Builds a yard with a house, a campfire and fast weather, then rings its middle with sixty
 * enemies. The ground carries a Doctor, which arms the hero, weakens the enemies and refills his
 * health while the hunt goes on. A window of draggable things is opened as well.
 */
namespace Tavrel.Content.Places;

/// <summary>The yard where developers try things, and where speed is measured: sixty enemies hunt a hero who cannot die.</summary>
[ContentModule]
public static class MobTest
{
    private const int Hunters = 60;

    public static void Register() => Catalogue.AddScene("MobTest", Build);

    public static void Build(Scene scene)
    {
        // The value is -22 at the origin and reaches zero along the line x + z = -22, with a wave
        // of up to 1.5.
        var site = new Site(shore: (x, z) => -x - z - 22 + 1.5f * MathF.Sin((x - z) * 0.2f));
        var land = site.Land;
        land.Path(1.35f, new(-40, 6), new(-18, 5), new(-7, 1.5f), new(1, -1.5f), new(9, -2.5f), new(22, -9), new(40, -9));
        land.Path(0.9f, new(1, -1.5f), new(2.5f, 5));
        land.Woodland(new(12, 4), 4);
        // This bare earth, the campfire and its flame share the spot (5.5, -3) and have to move
        // together.
        land.Earth(new(5.5f, -3), 2.4f);
        site.Ground.Add<NavFloor>(floor => floor.Size = new(70, 70));
        // FastWeather needs a Daylight on its own object, hence the light's. The hour is only
        // where its quick day begins.
        site.Light(hour: 15.5f).Object.Add<FastWeather>();

        var house = new House(site, Timber.Parts, -2, 13,
            "+-+w+-+-+",
            "|. .|. .|",
            "+ + d + +",
            "w. .|. .w",
            "+-+D+-+-+");
        Doors.Plain(house.Doorways[0], "Front door");
        house.Put(Stock.Bed, 0, 0);
        house.Put(Stock.Table, 2.6f, 0.4f);
        house.Put(Stock.Stove, 3, 1, 270);

        Loft.Put(site, -11, 8);
        site.Put(Stock.Campfire, 5.5f, -3);
        site.Fire(5.5f, 0.25f, -3);
        site.Put(Stock.Log, 5.2f, -5, 10, 0.85f);
        site.Put(Stock.Crate, -3.6f, -3.6f, 14);
        site.Put(Stock.Barrel, -4.0f, -4.5f);
        site.Put(Stock.Letterbox, 2.6f, 6.4f, 200);
        site.Put(Stock.Wreck, -8, -6, 75);
        // Positive only outside the diamond |x| + |z| = 12 and, where z > 0, also outside the
        // strip from x = -4 to 8. The 99 keeps the strip out of the minimum elsewhere.
        site.Wood((x, z) => MathF.Min(MathF.Abs(x) + MathF.Abs(z) - 12, z > 0 ? MathF.Abs(x - 2) - 6 : 99));

        site.Arrive(SceneName.MobTest, default, new(-5, 5));
        site.Ground.Add<Doctor>();
        SlotWindow.Build();

        var trades = Enum.GetValues<Trade>();
        for (int i = 0; i < Hunters; i++)
        {
            // Steps of 2.4 radians, close to the golden angle, with a square root for the distance
            // spread the hunters evenly. Hunter 0 stands 5 away, hunter 15 at 9.5 and the last
            // just short of 14.
            var (sine, cosine) = MathF.SinCos(i * 2.4f);
            float away = 5 + 9 * MathF.Sqrt(i / (float)Hunters);
            // Every fourth hunter runs through the breeds numbered below Goat: 3 gets breed 0, 7
            // gets breed 1, and so on round again. The rest are walkers.
            var breed = i % 4 == 3 ? (Breed)(i / 4 % (int)Breed.Goat) : Breed.Walker;
            var enemy = Bestiary.Place(Bestiary.Key(breed, Tier.T1, trades[i % trades.Length]), sine * away, cosine * away, 0, $"Hunter {i}");
            enemy.Need<EnemyMovementController>().HasTakenDamage = true;
        }
    }

    /// <summary>Arms the hero and keeps him alive, or the hunt would be over in seconds.</summary>
    private sealed class Doctor : Component
    {
        protected override void Started()
        {
            After(0.2f, HandOverAxe);
            // Reaches only the enemies that exist at this moment; one placed later keeps its own
            // damage.
            foreach (var enemy in World.FindAll<EnemyCharacterController>()) enemy.HitDamage = 1;
        }

        private static void HandOverAxe()
        {
            if (InventoryManager.GetCurrentEquippableItem(EquipmentName.Weapon) != null) return;
            var axe = ItemPieces.Of(ItemName.Weapons_BoneAx, 1);
            if (InventoryManager.AddItem(axe)) axe.Use();
        }

        protected override void Frame()
        {
            // The pattern also fails while there is no GameManager. At 70 HP nothing happens;
            // below that, the hero is filled up to his maximum.
            if (GameManager.Instance is { HP: < 70 } game) game.SaveHP(game.GetMaxHP(), true);
        }
    }
}

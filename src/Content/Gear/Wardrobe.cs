namespace Tavrel.Content.Gear;

/// <summary>Keeps the hero's body dressed in what he wears. Stands beside his <see cref="Creature"/>.</summary>
public sealed class Wardrobe : Component
{
    private static readonly Lazy<Dictionary<string, TableRow>> looks = new(() => Look.Read("clothes.tsv"));

    /// <summary>Seconds for which he stays unmasked after either.</summary>
    private const float BetweenTalkAndFilm = 1;

    /// <summary>What is left when all is lost: a vest and shorts.</summary>
    private static readonly Outfit bare = new()
    {
        Hair = Paints.Rgb(0x60422B), Shirt = Paints.Paper, Trousers = Paints.Sky, Boots = null, Sleeves = 0, Legs = 1,
        Face = new(Haircut.Cowlick) { Head = HeadShape.Firm, HasBigEars = true, IsWry = true }, Wear = [Face], OpenHands = 0,
    };

    private PlayerMainCharacterController hero = null!;
    private (MainCharacterBodyType Body, bool IsMasked)? dressed;
    private (CreatureModel Model, Task Sewing)? next;

    /// <summary>In what he wears now, with and without what hides his face.</summary>
    private readonly Dictionary<bool, CreatureModel> models = [];
    private bool hidesHisFace;

    /// <summary>Until when his face is seen. A scene goes from talk to film and back, and he doesn't cover himself in between.</summary>
    private double bareUntil;

    /// <summary>The hero in these things; weapons among them are passed over.</summary>
    /// <param name="isMasked">Whether he wears what hides his face, too.</param>
    public static Outfit Dress(IEnumerable<EquippableInventoryItem> worn, MainCharacterBodyType body = MainCharacterBodyType.Male, bool isMasked = true)
    {
        var outfit = body == MainCharacterBodyType.Male ? bare :
            bare with { Figure = new(Limbs: 0.92f, Height: 0.96f), Face = new(Haircut.Side) { IsFine = true, IsWry = true }, Wear = [Face, Plait] };
        return worn.Aggregate(outfit, (dressed, item) => PutOn(dressed, item, isMasked));
    }

    /// <summary>Anybody in these things, over what he has on.</summary>
    public static Outfit Dress(Outfit outfit, IEnumerable<EquippableInventoryItem> worn) =>
        worn.Aggregate(outfit, (dressed, item) => PutOn(dressed, item));

    /// <summary>Anybody with one more thing on. What is no garment changes nothing.</summary>
    public static Outfit PutOn(Outfit outfit, InventoryItemBase item, bool isMasked = true)
    {
        if (item is not EquippableInventoryItem { equipmentType.equipmentName: var place and not EquipmentName.Weapon }) return outfit;
        var look = LookOf(item);
        if (look != null && place == EquipmentName.Head && !isMasked) look = Headwear.Unmasked(look);
        return look == null ? outfit : PutOn(outfit, place, look);
    }

    /// <summary>None for what has no line in the table.</summary>
    public static Look? LookOf(InventoryItemBase item) =>
        looks.Value.TryGetValue(item.icon, out var row) ? Look.Of(row, (int)(item.rarity?.ID ?? 0), typeof(Headwear), typeof(Bodywear)) : null;

    protected override void Started()
    {
        hero = Object.Need<PlayerMainCharacterController>();
        hero.iPlayer.equipmentHandler.Changed += (slot, _) =>
        {
            if (slot != hero.iPlayer.equipmentBinders[0].equippableSlot) dressed = null; // the weapon is an object of its own
        };
    }

    /// <summary>Once for all that has changed in a frame. In talks and films his face is seen, as his portrait shows it.</summary>
    protected override void LateFrame()
    {
        var body = hero.currentBodyController.OrNone()?.BodyType ?? MainCharacterBodyType.Male;
        if (QuestWindows.IsTalk || CutScene.IsPlaying) bareUntil = GameTime.Now + BetweenTalkAndFilm;
        bool isMasked = !(hidesHisFace && GameTime.Now < bareUntil);
        if (dressed != (body, isMasked)) Order(body, isMasked);
        if (next is ({ } model, { IsCompleted: true }))
        {
            Object.Need<Creature>().Model = model;
            next = null;
        }
    }

    /// <summary>Making the faces takes several frames' time, so he keeps his old look meanwhile. If nobody looks, none are made.</summary>
    private void Order(MainCharacterBodyType body, bool isMasked)
    {
        if (dressed?.Body != body) models.Clear();
        dressed = (body, isMasked);
        if (!models.TryGetValue(isMasked, out var model))
        {
            List<EquippableInventoryItem> worn = [.. hero.iPlayer.characterUI?.Held.OfType<EquippableInventoryItem>() ?? []];
            hidesHisFace = worn.Exists(static item => item.equipmentType?.equipmentName == EquipmentName.Head && LookOf(item) is { } look && Headwear.HidesTheFace(look));
            var outfit = Dress(worn, body, isMasked);
            if (!worn.Exists(item => item.equipmentType?.equipmentName == EquipmentName.Boots)) outfit = outfit with { Wear = [.. outfit.Wear, ToeTag] };
            models[isMasked] = model = People.Model(outfit);
        }
        bool isWatched = PlayerMainCharacterController.IsInPlace && Object.Need<Creature>().Model?.Drawn != null;
        next = (model, isWatched ? Task.Run(() => model.Mesh) : Task.CompletedTask);
    }

    private static Outfit PutOn(Outfit outfit, EquipmentName place, Look look)
    {
        outfit = outfit with { Wear = [.. outfit.Wear, Sew] };
        return place switch
        {
            EquipmentName.Head => outfit with { Face = outfit.Face with { IsUnderHat = true } },
            EquipmentName.Body => outfit with { Shirt = look.First, Sleeves = (int)look.Size },
            EquipmentName.Legs => outfit with { Trousers = look.First, Legs = (int)look.Size },
            EquipmentName.Boots when look.Size > 0 => outfit with { Boots = look.First },
            _ => outfit,
        };

        void Sew(MeshKit kit, Outfit _)
        {
            if (place == EquipmentName.Head) using (People.OnHead(kit)) look.AddTo(kit);
            else look.AddTo(kit);
        }
    }

    /// <summary>From the drawer he was filed in. Whoever has shoes has taken it off.</summary>
    private static void ToeTag(MeshKit kit, Outfit outfit)
    {
        kit.On(Bone.FootR).Paint(Paints.Leather, 0).Tube(new(0.122f, 0.115f, 0), new(0.12f, 0.14f, 0), 0.064f, 0.062f, 8);
        using var hanging = kit.At(new(0.2f, 0.085f, -0.035f), new(0, 35, -52));
        kit.Paint(Paints.Paper * 1.05f, 0).Box(default, new(0.012f, 0.09f, 0.13f)).Paint(Paints.Charcoal, 0);
        foreach (float y in (ReadOnlySpan<float>)[0.008f, -0.016f]) kit.Box(new(0.002f, y, 0), new(0.012f, 0.012f, 0.09f));
    }

    private static void Face(MeshKit kit, Outfit outfit)
    {
        Look white = new(1, Paints.Paper, Paints.Paper, Paints.Paper, []);
        Trinkets.Freckles(kit, outfit, white);
        Trinkets.Plaster(kit, outfit, white);
    }

    private static void Plait(MeshKit kit, Outfit outfit)
    {
        Vector3 root = new(0, 1.76f, -0.15f), band = new(0, 1.755f, -0.205f), middle = new(0.015f, 1.6f, -0.285f), end = new(-0.01f, 1.38f, -0.235f);
        using (People.OnHead(kit)) kit.Paint(outfit.Hair, 0.05f).Tube(root, band, 0.065f, 0.045f).Tube(band, middle, 0.05f, 0.078f, 7)
            .Tube(middle, end, 0.078f, 0.008f, 7).Paint(Paints.Red, 0).Tube(band + new Vector3(0, 0.004f, 0.014f), band - new Vector3(0, 0.01f, 0.014f),
                0.058f, 0.058f, 7);
    }
}

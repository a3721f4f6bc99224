namespace Tavrel.Content.Gear;

/// <summary>Keeps the hero's body dressed in what he wears. Stands beside his <see cref="Creature"/>.</summary>
public sealed class Wardrobe : Component
{
    private static readonly Lazy<Dictionary<string, TableRow>> looks = new(() => Look.Read("clothes.tsv"));

    /// <summary>What is left when all is lost: a vest and shorts.</summary>
    private static readonly Outfit bare = new()
    {
        Hair = Paints.Rgb(0x60422B), Shirt = Paints.Paper, Trousers = Paints.Sky, Boots = null, Sleeves = 0, Legs = 1,
    };

    private PlayerMainCharacterController hero = null!;
    private MainCharacterBodyType? dressed;
    private (CreatureModel Model, Task Sewing)? next;

    /// <summary>The hero in these things; weapons among them are passed over.</summary>
    /// <param name="isMasked">Whether he wears what hides his face, too.</param>
    public static Outfit Dress(IEnumerable<EquippableInventoryItem> worn, MainCharacterBodyType body = MainCharacterBodyType.Male, bool isMasked = true)
    {
        var outfit = body == MainCharacterBodyType.Male ? bare :
            bare with { Figure = new(Limbs: 0.92f, Height: 0.96f), Face = new(Haircut.Side) { IsFine = true }, Wear = [Plait] };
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

    /// <summary>Once for all that has changed in a frame.</summary>
    protected override void LateFrame()
    {
        var body = hero.currentBodyController.OrNone()?.BodyType ?? MainCharacterBodyType.Male;
        if (dressed != body) Order(body);
        if (next is ({ } model, { IsCompleted: true }))
        {
            Object.Need<Creature>().Model = model;
            next = null;
        }
    }

    /// <summary>Making the faces takes several frames' time, so he keeps his old look meanwhile. If nobody looks, none are made.</summary>
    private void Order(MainCharacterBodyType body)
    {
        dressed = body;
        var model = People.Model(Dress(hero.iPlayer.characterUI?.Held.OfType<EquippableInventoryItem>() ?? [], body));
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

    private static void Plait(MeshKit kit, Outfit outfit)
    {
        using (People.OnHead(kit)) kit.Paint(outfit.Hair, 0.1f).Tube(new(0, 1.72f, -0.16f), new(0, 1.42f, -0.25f), 0.075f, 0.03f);
    }
}

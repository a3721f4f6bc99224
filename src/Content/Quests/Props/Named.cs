namespace Tavrel.Content.Quests;

/// <summary>Enemies whom a task means by name, so that the player can tell them from others of their kind.</summary>
internal static class Named
{
    /// <param name="name">As in the term NPCs/name.</param>
    public static Squad One(string name) => new(tier => Key(name, tier), 1);

    /// <param name="looks">If not those of his kind.</param>
    /// <param name="also">What else only he has.</param>
    public static void Register(string name, Breed breed, Trade trade = default, Outfit? looks = null, Action<SceneObject>? also = null)
    {
        foreach (var tier in Bestiary.Tiers)
            Catalogue.Add(Key(name, tier), () =>
            {
                var one = EnemyTemplate.Build(Bestiary.SpeciesOf(breed, tier, trade), Key(name, tier));
                one.Need<EnemyCharacterController>().LocalizationNameKey = name;
                one.GetOrAdd<LastMoment>();
                if (looks != null) one.Need<Creature>().Model = People.Model(looks);
                also?.Invoke(one);
                return one;
            });
    }

    private static string Key(string name, Tier tier) => $"Quests/{name}_{tier}";
}

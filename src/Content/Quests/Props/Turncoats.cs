namespace Tavrel.Content.Quests;

/// <summary>People of the story who turn on the hero. They fight as their faction does, and keep their face, clothes and name.</summary>
[ContentModule]
internal static class Turncoats
{
    /// <param name="Own">What only he does.</param>
    /// <param name="Health">Times that of the others of his faction, and so the damage of his blows.</param>
    private sealed record Turncoat(TypeCharacter Who, Breed Faction, Func<Nature, Nature>? Own = null, int Health = 2, float Damage = 5 / 3f);

    private static readonly Turncoat[] all =
    [
        new(TypeCharacter.Clegg, Breed.Striker), new(TypeCharacter.AGRFighter, Breed.Guard), new(TypeCharacter.AGRFighter2, Breed.Guard),
        new(TypeCharacter.Hobbs, Breed.Smuggler, Specialities.WithALead, Health: 3, Damage: 1.25f),
    ];

    /// <param name="carries">What he has spoken of is found on him.</param>
    public static Squad Turned(TypeCharacter who, params ItemSet[] carries) => new(tier => Key(who, tier), 1) { Who = who, Carries = carries };

    /// <summary>Where he has stood as somebody to talk to, near that place. He is no longer there then.</summary>
    public static SceneObject? Relieve(TypeCharacter who, Vector3 near)
    {
        const float Within = 8;
        var person = World.FindAll<Demeanour>(inactiveToo: true)
            .Find(one => one.Role.Who == who && one.Bearing != Bearing.Dead && Vector3.Distance(one.Position, near) < Within)?.Object;
        person?.SetActive(false);
        return person;
    }

    public static void Register()
    {
        foreach (var one in all)
        foreach (var tier in Bestiary.Tiers)
            Catalogue.Add(Key(one.Who, tier), () => Make(one, tier));
    }

    private static string Key(TypeCharacter who, Tier tier) => $"Quests/Turned/{who}_{tier}";

    /// <summary>The player has waited for this fight, so it is longer and harder than with others of the faction.</summary>
    private static SceneObject Make(Turncoat one, Tier tier)
    {
        var fighter = EnemyTemplate.Build(new Species(one.Faction, tier, default, one.Own), Key(one.Who, tier));
        fighter.Need<Creature>().Model = Role.Of(one.Who).Model;
        if (one.Who == TypeCharacter.Clegg) fighter.Add<RunsForHisPlane>();
        var enemy = fighter.Need<EnemyCharacterController>();
        enemy.LocalizationNameKey = Role.Of(one.Who).NameKey;
        enemy.StartHealth *= one.Health;
        enemy.HitDamage = (int)(enemy.HitDamage * one.Damage);
        return fighter;
    }
}

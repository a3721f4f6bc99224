using Kestrin.General;

namespace Tavrel.Game.Items;

/// <summary>The hero's body, as far as food, medicine and bad air concern it. Stands on the <see cref="Player"/>'s object.</summary>
public interface IHeroBody
{
    bool IsDead { get; }

    /// <summary>Loses health for no fault of others: hunger, thirst, radiation.</summary>
    /// <param name="cause">Its words stand below "Death/By".</param>
    void Suffer(int damage, string cause);

    /// <summary>Until that is disposed of, whatever changes his health counts as one change, of which one number tells.</summary>
    /// <param name="cause">Of a loss, as above.</param>
    IDisposable? CountAsOne(string cause) => null;
}

/// <summary>Gives back health and energy bit by bit, for a while. Each running one is known by the item that started it.</summary>
public interface IRegenerators
{
    /// <summary>Whether one of that item is still at work.</summary>
    bool EnableHealthRegenerator(uint itemID);

    /// <summary>Until that one has given all its health; 0 when none is at work.</summary>
    float SecondsOfHealth(uint itemID);
    void StartHealthRegenerator(uint itemID, float health, float duration);
    void StartEnergyRegenerator(uint itemID, float energy, float duration);
}

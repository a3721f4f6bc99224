using Tavrel.Game.Core;

namespace GlobalMap;

/// <summary>Keeps a timed place that appears at one of its spots. The spot and the date of its end are stored.</summary>
/// <param name="numberKey">None for a place with one spot.</param>
public abstract class MovingLocationManager(string deathKey, string? numberKey) : Component
{
    /// <summary>One entry for each spot at which the place can turn up. A spot that is listed several times is chosen more often.</summary>
    public List<DynLocTemplate> Locations = [];

    protected static long Now => GameManager.CurrentDate;

    protected long DeathTime
    {
        get => PlayerPrefsExtend.GetDate(deathKey);
        set => PlayerPrefsExtend.SetDate(deathKey, value);
    }

    /// <summary>The spot in use. A stored number that names none counts as 0.</summary>
    protected int LocationNumber =>
        numberKey != null && PlayerPrefsExtend.GetInt(numberKey) is var number && number > 0 && number < Locations.Count ? number : 0;

    protected DynLocTemplate Place => Locations[LocationNumber];

    public void Hide() => Locations.ForEach(place => place.Hide());

    public int GetRandomNumberExcept(int number) => (number + Chance.Range(1, Locations.Count)) % Locations.Count;

    /// <summary>Hides the place where it was, and remembers the number of its new spot.</summary>
    protected void MoveTo(int number)
    {
        Hide();
        PlayerPrefsExtend.SetInt(numberKey!, number);
    }

    /// <summary>Stores that date as its end, and shows it with the countdown.</summary>
    protected void LiveUntil(long deathTime) => Place.Show(DeathTime = deathTime);
}

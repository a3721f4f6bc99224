using Tavrel.Game.Core;

namespace Tavrel.Game.Raids;

/// <summary>A scene in which a neighbour's house stands, and the ways of whoever builds there.</summary>
/// <param name="NameKey">Under this the name of the neighbour is stored who lives there at present.</param>
public sealed record NeighborPlot(SceneName Scene, string NameKey, ActionNeighborBase[] Actions)
{
    private static readonly string[] syllables =
        ("mon shi ini zil zag ras kra ili one mal zak bal bil zak won avi ish gru che din kra flo tre lik top avi du sti bat yak vat ish gre tru "
        + "kit kat was gil mu len dar gah dez kad gar gun wil all run son li fre sen fre kor hsu dor hov not mar rel rat fan dja va ani kuh jak "
        + "ton gen eva do max han mod rek min mur far kud dez gar el gor ort var art uko kuv nis zan lol jak ako leg wod wos ali elu ana oli eva "
        + "iri ori ala").Split(' ');

    public ActionNeighborBase FirstAction { get; } = new FirstStart();
    public ActionNeighborBase DefaultAction { get; } = new NotEnoughTimeHasPassed();

    /// <summary>The neighbour's name. It is drawn when it is first asked for.</summary>
    public string Neighbour
    {
        get
        {
            if (!PlayerPrefsExtend.HasKey(NameKey)) PlayerPrefsExtend.SetString(NameKey, CreateNewName());
            return PlayerPrefsExtend.GetString(NameKey);
        }
    }

    public static NeighborPlot? Of(SceneName scene) => Catalogue.Find<NeighborPlot>(Key(scene));

    public static string Key(SceneName scene) => "NeighborPlots/" + scene;

    public static string CreateNewName()
    {
        string name = string.Concat(Enumerable.Range(0, Chance.Range(2, 4)).Select(_ => Chance.Of(syllables)));
        return char.ToUpperInvariant(name[0]) + name[1..];
    }
}

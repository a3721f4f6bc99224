namespace Tavrel.Content.Npcs;

/// <summary>The whole cast on one lawn, to be looked at: <c>./play --scene GreenRoom</c>. The camera shows all from above, then seven at a time.</summary>
[ContentModule]
internal static class GreenRoom
{
    private const int InARow = 14, AtATime = 7;
    private const float Apart = 1.15f, BetweenRows = 3.4f, SecondsAView = 1;

    public static void Register() => Catalogue.AddScene("GreenRoom", _ =>
    {
        var site = new Site(growth: 0);
        site.Light(hour: 11);
        var cast = Role.All.ToList();
        for (int i = 0; i < cast.Count; i++) site.Person(cast[i].Who, At(i).X, At(i).Z, 170);
        var camera = new SceneObject("Camera") { Position = new(0, 24, -16), Angles = new(45, 0, 0) }.Add<Camera>(camera => camera.FieldOfView = 27);
        int view = 0;
        camera.Every(SecondsAView, () =>
        {
            camera.Position = At(view++ * AtATime % cast.Count) + new Vector3(Apart * (AtATime - 1) / 2, 4.6f, -8);
            camera.Object.Angles = new(24, 0, 0);
            camera.FieldOfView = 29;
        }, first: 2);
    });

    private static Vector3 At(int place) => new((place % InARow - InARow / 2f + 0.5f) * Apart, 0, place / InARow * BetweenRows);
}

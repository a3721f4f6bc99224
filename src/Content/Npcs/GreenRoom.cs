namespace Tavrel.Content.Npcs;

/// <summary>The cast, to be looked at, twelve each second: <c>./play --scene GreenRoom</c></summary>
[ContentModule]
internal static class GreenRoom
{
    private const int InARow = 6;
    private const float Apart = 1.2f, BetweenRows = 2.4f;

    public static void Register() => Catalogue.AddScene("GreenRoom", _ =>
    {
        var site = new Site(growth: 0);
        site.Light(hour: 11);
        var groups = Role.All.Chunk(2 * InARow).Select(group => group.Select((role, i) =>
            site.Person(role.Who, (i % InARow - InARow / 2f + 0.25f + i / InARow * 0.5f) * Apart, i / InARow * BetweenRows, 170)).ToList()).ToList();
        var camera = new SceneObject("Camera") { Position = new(0, 5.6f, -8), Angles = new(27, 0, 0) }.Add<Camera>(camera => camera.FieldOfView = 26);
        int shown = 0;
        ShowNext();
        camera.Every(1, ShowNext);

        void ShowNext()
        {
            for (int i = 0; i < groups.Count; i++) groups[i].ForEach(person => person.SetActive(i == shown % groups.Count));
            shown++;
        }
    });
}

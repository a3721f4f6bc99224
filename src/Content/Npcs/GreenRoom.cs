/*
 * Builds the whole cast once, in groups of six, and then only switches the groups on and off. Each
 * group's list holds people and portraits together, so that a single pass shows or hides both.
 */
namespace Tavrel.Content.Npcs;

/// <summary>The cast under their portraits, to be compared, six each second: <c>./play --scene GreenRoom</c></summary>
[ContentModule]
internal static class GreenRoom
{
    private const int InARow = 6;
    private const float Apart = 1.3f, PortraitWidth = 220, PortraitHeight = 260;

    public static void Register() => Catalogue.AddScene("GreenRoom", _ =>
    {
        var site = new Site(growth: 0);
        site.Light(hour: 11);
        var canvas = new SceneObject("Portraits").Add<Canvas>();
        var groups = Role.All.Chunk(InARow).Select(group => group.SelectMany((role, i) => new[]
        {
            site.Person(role.Who, (i - InARow / 2f + 0.5f) * Apart, 0, 170), Portrait(canvas, role, i),
        }).ToList()).ToList();
        var camera = new SceneObject("Camera") { Position = new(0, 4.4f, -8), Angles = new(21, 0, 0) }.Add<Camera>(camera => camera.FieldOfView = 30);
        int shown = 0;
        // Called once by hand, or all the groups would stand in the same places until the timer
        // first fires.
        ShowNext();
        camera.Every(1, ShowNext);

        void ShowNext()
        {
            for (int i = 0; i < groups.Count; i++) groups[i].ForEach(one => one.SetActive(i == shown % groups.Count));
            shown++;
        }
    });

    private static SceneObject Portrait(Canvas canvas, Role role, int place) => canvas.Put<Picture>(role.Who.ToString(), picture =>
    {
        picture.Image = Speakers.PictureOf(role.Who);
        // Places 0 to 5 fall at -750 to 750, 300 apart, so 80 stays free between two pictures.
        picture.Area.Place(Side.Top, (place - InARow / 2f + 0.5f) * 300, 0, PortraitWidth, PortraitHeight);
    }).Object;
}

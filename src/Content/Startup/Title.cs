/*
 * Builds the title's canvas anew on each call of Put: the bay, the name, the saying, a layer for
 * notices and the looping music. The sound source is made before TitleScreen, which is handed it.
 */
namespace Tavrel.Content.Startup;

/// <summary>Letterbox Bay in the evening, with the name of the game.</summary>
internal static class Title
{
    /// <summary>
    /// Other canvases are ordered by this number: the waiting screen shares it, the boot canvas
    /// adds one.
    /// </summary>
    public const int Order = 400;
    public const string Background = "title-bay", Name = "title-name";

    public static void Put()
    {
        var canvas = new SceneObject("Title").Add<Canvas>(canvas => canvas.Order = Order);
        canvas.Put<Picture>("Bay", picture => { picture.Image = Background; picture.Covers = true; }).Area.Fill();
        canvas.Put<Picture>("Name", picture => picture.Image = Name).Area.Place(Side.Left, 112, 318, 720, 280);
        canvas.Put<Label>("Saying", label => { label.Term = "Start/Saying"; label.Style = TextStyle.Speech with { Size = 27 }; })
            .Area.Place(Side.Left, 126, 142, 900, 44);
        canvas.Put<StorageNotice>("Notices").Area.Fill();
        var music = canvas.Object.Add<SoundSource>(source => { source.Clip = Audio.Clip("Background/bg_boat"); source.Loop = true; });
        canvas.Object.Add<TitleScreen>(title => title.music = music);
    }
}

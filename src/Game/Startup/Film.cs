namespace Tavrel.Game.Startup;

/// <summary>Drawn pictures that follow each other, with slow movement, sound and a few lines.</summary>
public sealed record Film(params Shot[] Shots)
{
    public float Seconds => Shots.Sum(shot => shot.Seconds);
}

/// <summary>A view, which fades in from black and out again. Its times are counted from its beginning.</summary>
/// <param name="Layers">From the back to the front.</param>
public sealed record Shot(float Seconds, Layer[] Layers, FilmLine[] Lines, FilmSound[] Sounds);

/// <summary>A picture that glides from one stand to another while its shot lasts.</summary>
public sealed record Layer(string Picture, Vector2 Size, Stand From, Stand To);

/// <summary>Of a picture's middle against that of the frame, y upwards.</summary>
public readonly record struct Stand(float X, float Y, float Scale = 1, float Angle = 0);

/// <summary>Stands there until the next one, or the end of the shot.</summary>
/// <param name="Speaker">The term of a name; none for the one who tells the story.</param>
public sealed record FilmLine(float At, string Term, string? Speaker = null);

/// <summary>A sound that goes on, such as wind or an engine, ends with its shot.</summary>
public sealed record FilmSound(float At, string Clip, float Volume = 1, bool GoesOn = false, float Pitch = 1);

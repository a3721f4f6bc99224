namespace Tavrel.Engine.Interface;

/// <summary>Knows pictures by their key: a folder of files, or something that makes them. It may be asked from any thread.</summary>
public interface IPictureSource
{
    /// <summary>Everything that it can load.</summary>
    IEnumerable<string> Keys { get; }

    /// <summary>The picture, or none when this source does not know the key.</summary>
    SKPicture? Load(string key);
}

namespace Tavrel.Engine.Storage;

public enum StorageTrouble
{
    None,

    /// <summary>The progress could not be read; the copy made at most some minutes earlier took its place.</summary>
    EarlierCopyUsed,

    /// <summary>Neither the progress nor its copy could be read. Both were put aside, and the game begins anew.</summary>
    ProgressUnreadable,

    /// <summary>The disk refuses to take the progress at the moment. Every flush tries again.</summary>
    CannotWrite,

    /// <summary>A single value made no sense. The copy is kept as it was before this run.</summary>
    ValueDamaged,
}

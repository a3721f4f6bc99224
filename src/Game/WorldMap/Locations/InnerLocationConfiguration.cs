namespace GlobalMap;

/// <summary>A place that is only reached through another one.</summary>
public sealed class InnerLocationConfiguration : BaseMapLocationConfiguration;

namespace Tavrel.Debug;

public sealed class TestSAItem(int num)
{
    public int num = num;

    public TestSAItem() : this(0) { }
}

/// <summary>A list of numbers in an XML file, for trying out reading and writing in the data folder.</summary>
public sealed class TestSACollection
{
    public const string FileName = "TestSA.xml";

    public List<TestSAItem> items = [];

    public static string FilePath => Path.Combine(PlatformServices.Device.DataFolder, FileName);

    public static string GetData() => File.Exists(FilePath) ? File.ReadAllText(FilePath) : "";

    public static TestSACollection Load()
    {
        try
        {
            return XMLHelper.Deserialize<TestSACollection>(GetData());
        }
        catch (Exception error) when (error is InvalidOperationException or IOException or InvalidDataException)
        {
            return new();
        }
    }

    public void Save() => File.WriteAllText(FilePath, XMLHelper.Serialize(this));
}

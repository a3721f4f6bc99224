using System.Xml;
using System.Xml.Serialization;

namespace Tavrel.Game.Core;

/// <summary>Records as XML text: public fields in the order of their declaration, enumerations by name.</summary>
public static class XMLHelper
{
    private static readonly XmlSerializerNamespaces namespaces =
        new([new XmlQualifiedName("xsd", "http://www.w3.org/2001/XMLSchema"),
            new XmlQualifiedName("xsi", "http://www.w3.org/2001/XMLSchema-instance")]);

    public static string Serialize<T>(T record)
    {
        using var text = new StringWriter();
        Serializer<T>.Instance.Serialize(text, record, namespaces);
        return text.ToString();
    }

    /// <summary>The class library takes its time over the first record of a kind. Done ahead on another core, no save is felt.</summary>
    public static void Prepare<T>(T sample) => Task.Run(() => Serialize(sample));

    /// <exception cref="InvalidOperationException">The text holds no such record.</exception>
    public static T Deserialize<T>(string text)
    {
        using var reader = XmlReader.Create(new StringReader(text), plainText);
        return (T)Serializer<T>.Instance.Deserialize(reader)!;
    }

    /// <summary>A record refers to nothing outside of itself.</summary>
    private static readonly XmlReaderSettings plainText = new()
    {
        DtdProcessing = DtdProcessing.Prohibit, XmlResolver = null, CheckCharacters = false,
    };

    private static class Serializer<T>
    {
        public static readonly XmlSerializer Instance = new(typeof(T));
    }
}

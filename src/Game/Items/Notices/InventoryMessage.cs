namespace Kestrin.Holdfast;

/// <summary>A title and a text, both terms, with places for values.</summary>
public class InventoryMessage(string titleTerm, string messageTerm)
{
    public object[] parameters { get; private set; } = [];
    public string title => Translations.Format(titleTerm);
    public string message => Translations.Format(messageTerm);

    /// <summary>The text with its values. A warning that is about no item begins with its reason.</summary>
    public string text => Fill(message).TrimStart('.', ' ');

    public virtual void Show(params object[] parameters)
    {
        if (parameters.Length > 0) this.parameters = parameters;
    }

    protected string Fill(string format)
    {
        try
        {
            return string.Format(System.Globalization.CultureInfo.InvariantCulture, format, parameters);
        }
        catch (FormatException)
        {
            return format; // better the bare words than silence
        }
    }
}

/// <summary>How many seconds a notice stays.</summary>
public enum NoticeDuration { Short = 2, Medium = 4, Long = 6, ExtraLong = 8 }

/// <summary>Something that the player is told in passing.</summary>
public sealed class InventoryNoticeMessage(string message, NoticeDuration duration = NoticeDuration.Medium, string title = "")
    : InventoryMessage(title, message)
{
    private static readonly PerRun<Callbacks<Action<InventoryNoticeMessage>>> listeners = new(() => new());

    /// <summary>Hears every notice, whether there is a window for them or not.</summary>
    public static event Action<InventoryNoticeMessage> Shown
    {
        add => listeners.Value.Add(value);
        remove => listeners.Value.Remove(value);
    }

    public NoticeDuration duration { get; } = duration;

    /// <summary>When the message was last shown.</summary>
    public DateTime time { get; private set; }

    /// <summary>Asked while it is read: it goes as soon as the player has put right what it says. Each showing brings its own.</summary>
    public Func<bool>? IsStillTrue { get; private set; }

    /// <param name="isStillTrue">None for what stays true.</param>
    public void ShowWhile(Func<bool>? isStillTrue, params object[] parameters)
    {
        IsStillTrue = isStillTrue;
        Announce(parameters);
    }

    public override void Show(params object[] parameters) => ShowWhile(null, parameters);

    private void Announce(object[] parameters)
    {
        base.Show(parameters);
        time = TrustedClock.Now;
        listeners.Value.Call(listener => listener(this), "A notice");
        InventoryManager.instance?.notice?.AddMessage(this);
    }
}

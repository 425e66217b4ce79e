namespace Engine;

/// <summary>The machine around the game. The program supplies a real one; this one remembers what it was asked.</summary>
public class Device
{
    private const string IdKey = "device.id";

    /// <summary>Names this installation for good; 32 hexadecimal digits.</summary>
    public static string Id
    {
        get
        {
            if (Preferences.GetString(IdKey) is { Length: > 0 } known)
                return known;
            string id = Guid.NewGuid().ToString("N");
            Preferences.SetString(IdKey, id);
            Preferences.Save();
            return id;
        }
    }

    public virtual string Clipboard { get; set; } = "";

    public virtual DeviceFacts Facts { get; set; } = new();

    /// <summary>Whether the machine has a network at all. Asking may take a millisecond.</summary>
    public virtual bool IsOnline { get; set; } = true;

    /// <summary>The web address that was opened last.</summary>
    public Uri? OpenedAddress { get; private set; }

    /// <summary>Opens a web page in the player's browser; anything but http and https is refused.</summary>
    public bool OpenAddress(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out Uri? uri) || uri.Scheme != Uri.UriSchemeHttp && uri.Scheme != Uri.UriSchemeHttps)
        {
            Log.Warning($"[Device] \"{address}\" is no web address");
            return false;
        }
        OpenedAddress = uri;
        return Open(uri);
    }

    /// <summary>Shakes a gamepad, with a strength from 0 to 1; false where nothing can shake.</summary>
    public virtual bool Vibrate(float strength, float seconds) => false;

    /// <summary>Gives unused memory back now, at the price of a stall. Games that share a process leave it to the runtime.</summary>
    public virtual void CollectGarbage() { }

    protected virtual bool Open(Uri address) => true;
}

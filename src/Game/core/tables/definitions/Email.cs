using System.Text.Json.Serialization;

namespace Game;

/// <summary>A mail as the game service sends it.</summary>
public sealed class Email
{
    public string id = "";
    public DateTime time;
    public string title = "";
    public string summary = "";
    public string content = "";
    public string senderId = "";
    public DateTime? sendTime;
    public string senderName = "";
    public string senderImage = "";
    public bool readed;
    public bool collected;
    public bool received;
    public List<Item>? attachmentArray;
    [JsonIgnore] public List<AttachmentSO> attachments = [];

    /// <summary>Turns what was sent into items; one that the game does not know is left out.</summary>
    public void BuildAttachments()
    {
        attachments.Clear();
        foreach (Item sent in attachmentArray?.OfType<Item>() ?? [])
        {
            if (AddressableResourceLoader<ItemSO>.Instance.GetResource(sent.oid) is not { } item)
                continue;
            var attachment = ItemSO.ToSubclass<AttachmentSO>(item);
            attachment.collapseNum = sent.num;
            attachment.received = received;
            attachments.Add(attachment);
        }
    }
}

public sealed class Attachment
{
    public long itemId;
    public long itemNum;
}

namespace Game;

/// <summary>An item that came with a mail.</summary>
public class AttachmentSO : ItemSO
{
    public bool received;
    public int receiveNum;
}

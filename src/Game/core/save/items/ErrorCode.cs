namespace Game;

/// <param name="Message">May have a place for the particular text.</param>
public sealed record ErrorCode(int Code, string Message)
{
    public static readonly ErrorCode VASK_SYSTEM_COMMON_ERROR = new(10000, "{0}");
    public static readonly ErrorCode INVENTORY_ITEM_NOT_FOUND = new(20001, "未找到道具");
}

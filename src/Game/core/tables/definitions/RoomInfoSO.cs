/*
 * Describes a room by type, subtype and faction; unset fields read as BAT, NORMAL and DEFAULT, the
 * first members.
 */
namespace Game;

public enum RoomTypeEnum { BAT, TRA, REW, REC, SPE }

public enum SubRoomTypeEnum { NORMAL, ELITE, MASSIVE, BOSS, SHOP, POWERUP, BOX, REWENEMIES, REC, SPE }

public enum FactionEnum { DEFAULT, THUNDER, WAR, HUNTER, FIRE, NOURISH, SPACE, CHAOS, CRYSTAL }

/// <summary>A kind of room.</summary>
public class RoomInfoSO : BaseSO
{
    public RoomTypeEnum roomType;
    public SubRoomTypeEnum subRoomType;
    public FactionEnum factionType;
}

namespace WeaponSystem;

/// <summary>A place where a dragged mark can be let go.</summary>
public interface IMarkDropZone
{
    void OnMarkDropped(MistNumber? mark);

    bool CanAcceptMark(MistNumber? mark);
}

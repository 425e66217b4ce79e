/*
 * Copies a mark's fields into a MarkSnapshot, so later assignments to the entity don't show; null
 * gives null.
 */
namespace KelmoroScript.DeckSystem;

public static class MarkLifecycleSnapshot
{
    public static MarkSnapshot? Capture(MarkEntity? source) => source is null ? null : new MarkSnapshot(
        source.uid, source.colorType, source.numberEffect, source.numberType,
        source.markNumber, source.itemMarkSO, source.markType, source.isVisible);
}

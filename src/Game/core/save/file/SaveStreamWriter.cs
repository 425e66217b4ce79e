/*
 * Turns a root into the bytes that SaveStreamReader takes back. Write runs WriteAll over a memory
 * stream and then appends the checksum. Records name each other by id, so a reference may precede
 * its record, but every id must be used for one record only. The values after a class must follow
 * the order in which its members were declared, because nothing in the stream labels them.
 */
namespace Persistence.Save;

/// <summary>Writes the root as a stream of the binary format MS-NRBF, as far as our two records need that format.</summary>
internal sealed class SaveStreamWriter
{
    /// <summary>
    /// The reader compares both type names with those in the file, so a changed name makes existing
    /// saves unreadable.
    /// </summary>
    public const string RootType = "Persistence.Save.GlobalSave";
    public const string ContainerType = "Persistence.Save.SavedDataContainer";

    private const string Library = "Game";
    private const string ListType = $"System.Collections.Generic.List`1[[{ContainerType}, {Library}]]";
    /// <summary>
    /// Containers take the ids from 6 on and texts the ones after: with 3 containers these are 6 to
    /// 8, and the first text gets 9.
    /// </summary>
    private const int RootId = 1, LibraryId = 2, ArrayId = 3, ListId = 4, ListItemsId = 5, FirstContainerId = 6;

    private static readonly Member containerArray = new("saveObjects", BinaryType.Class, TypeName: $"{ContainerType}[]");

    private readonly BinaryWriter writer;
    private int nextStringId;

    private SaveStreamWriter(Stream stream, int containerCount)
    {
        writer = new BinaryWriter(stream);
        nextStringId = FirstContainerId + containerCount;
    }

    /// <summary>
    /// These numbers go into the file as they stand.
    /// </summary>
    private enum Record : byte
    {
        Header = 0, ClassWithId = 1, SystemClass = 4, Class = 5, String = 6, Array = 7, Reference = 9, Null = 10, End = 11, Library = 12,
    }

    private enum BinaryType : byte { Primitive = 0, String = 1, SystemClass = 3, Class = 4 }

    private enum Primitive : byte { Boolean = 1, Int32 = 8, Single = 11, DateTime = 13 }

    public static byte[] Write(GlobalSave root)
    {
        var stream = new MemoryStream();
        new SaveStreamWriter(stream, root.Containers.Count).WriteAll(root);
        return SaveChecksum.AppendedTo(stream.ToArray());
    }

    private void WriteAll(GlobalSave root)
    {
        const int noHeaders = -1, majorVersion = 1, minorVersion = 0;
        Write(Record.Header, RootId, noHeaders, majorVersion, minorVersion);
        Write(Record.Library, LibraryId);
        writer.Write(Library);
        WriteRoot(root);
        WriteArray(ArrayId, root.Containers.Count);
        WriteList(root.Containers.Count);
        // The container with the lowest id must come first, since the later ones borrow its class
        // description.
        foreach ((int index, SavedDataContainer container) in root.Containers.Index())
            WriteContainer(FirstContainerId + index, container);
        Write(Record.End);
    }

    private void WriteRoot(GlobalSave root)
    {
        WriteClass(
            Record.Class, RootId, RootType,
            containerArray, new("saveObjectsList", BinaryType.SystemClass, TypeName: ListType),
            new("gameTime", Primitive: Primitive.Single),
            new("lastExitTime", Primitive: Primitive.DateTime), new("lastFlushTime", Primitive: Primitive.Single),
            new("buildId", BinaryType.String), new("Time", Primitive: Primitive.Single));
        Write(Record.Reference, ArrayId);
        Write(Record.Reference, ListId);
        writer.Write(root.StoredGameTime);
        // The ticks fill the lower 62 bits and the kind the top two; Local, which is 2, sets the
        // highest bit.
        writer.Write(root.LastExitTime.Ticks | (long)root.LastExitTime.Kind << 62);
        writer.Write(root.LastFlushTime);
        WriteText(root.BuildId);
        writer.Write(root.Time);
    }

    /// <summary>
    /// The list has an items array of its own, but its references lead to the same container
    /// records as the root's array.
    /// </summary>
    private void WriteList(int count)
    {
        WriteClass(
            Record.SystemClass, ListId, ListType,
            containerArray with { Name = "_items" }, new("_size", Primitive: Primitive.Int32), new("_version", Primitive: Primitive.Int32));
        Write(Record.Reference, ListItemsId);
        writer.Write(count);
        writer.Write(0);
        WriteArray(ListItemsId, count);
    }

    private void WriteArray(int id, int count)
    {
        const byte plainArray = 0;
        const int rank = 1;
        Write(Record.Array, id);
        writer.Write(plainArray);
        writer.Write(rank);
        writer.Write(count);
        writer.Write((byte)BinaryType.Class);
        writer.Write(ContainerType);
        writer.Write(LibraryId);
        for (int i = 0; i < count; i++)
            Write(Record.Reference, FirstContainerId + i);
    }

    // The first container describes the class; the others refer to it.
    private void WriteContainer(int id, SavedDataContainer container)
    {
        if (id == FirstContainerId)
            WriteClass(
                Record.Class, id, ContainerType,
                new("hash", Primitive: Primitive.Int32), new("json", BinaryType.String), new("Restored", Primitive: Primitive.Boolean));
        else
            Write(Record.ClassWithId, id, FirstContainerId);
        writer.Write(container.Hash);
        WriteText(container.Json);
        writer.Write(container.Restored);
    }

    private void WriteClass(Record kind, int id, string name, params Member[] members)
    {
        Write(kind, id);
        writer.Write(name);
        writer.Write(members.Length);
        // All names come first, then all types, then the extra details, so these loops can't be
        // merged.
        Array.ForEach(members, member => writer.Write(member.Name));
        Array.ForEach(members, member => writer.Write((byte)member.Type));
        // A primitive adds its code, a system class its name, a class its name and library id, and
        // a string nothing.
        foreach (Member member in members)
        {
            if (member.Type == BinaryType.Primitive)
                writer.Write((byte)member.Primitive);
            if (member.TypeName is not null)
                writer.Write(member.TypeName);
            if (member.Type == BinaryType.Class)
                writer.Write(LibraryId);
        }
        // A system class belongs to no declared library, so a library id here would be read as its
        // first value.
        if (kind == Record.Class)
            writer.Write(LibraryId);
    }

    /// <summary>
    /// A null takes no id; each other text takes a fresh one, even when two are equal.
    /// </summary>
    private void WriteText(string? text)
    {
        if (text is null)
        {
            Write(Record.Null);
            return;
        }
        Write(Record.String, nextStringId++);
        writer.Write(text);
    }

    /// <summary>
    /// The kind takes one byte and each number four.
    /// </summary>
    private void Write(Record kind, params ReadOnlySpan<int> numbers)
    {
        writer.Write((byte)kind);
        foreach (int number in numbers)
            writer.Write(number);
    }

    private sealed record Member(string Name, BinaryType Type = BinaryType.Primitive, Primitive Primitive = 0, string? TypeName = null);
}

using System.Formats.Nrbf;
using System.Text;
using System.Text.Json;

namespace Persistence.Save;

/// <summary>Reads the root from a file that anybody may have written: it knows our two records and creates no type by name.</summary>
internal static class SaveStreamReader
{
    private const long LargestFile = 32 << 20;
    private const int MostContainers = 4096;

    /// <summary>Throws whatever the damage leads to.</summary>
    public static GlobalSave Read(byte[] file)
    {
        var stream = new MemoryStream(file);
        if (stream.Length > LargestFile)
            throw new InvalidDataException($"{stream.Length} bytes are too many for a save.");
        ClassRecord root = Expect(NrbfDecoder.Decode(stream, leaveOpen: true), SaveStreamWriter.RootType);
        SaveChecksum.Verify(file, (int)stream.Position);
        SavedDataContainer[] containers = [.. Elements(root.GetArrayRecord("saveObjects")).Select(ReadContainer)];
        // Thousands of containers can refer to one long text.
        if (containers.Sum(container => (long)container.Json.Length) > stream.Length)
            throw new InvalidDataException("The save objects are longer than their file.");
        Array.ForEach(containers, container => CheckSyntax(container.Json));
        return new GlobalSave
        {
            Containers = [.. containers],
            StoredGameTime = root.GetSingle("gameTime"),
            LastExitTime = root.GetDateTime("lastExitTime"),
            BuildId = root.GetString("buildId"),
        };
    }

    // A few bytes can promise billions of empty places, so the length is checked before the array is made.
    private static SerializationRecord?[] Elements(ArrayRecord? array) => array switch
    {
        null => [],
        SZArrayRecord<SerializationRecord> { Length: <= MostContainers } containers => containers.GetArray(),
        _ => throw new InvalidDataException("The save objects are no list of a likely length."),
    };

    private static SavedDataContainer ReadContainer(SerializationRecord? record)
    {
        ClassRecord container = Expect(record, SaveStreamWriter.ContainerType);
        return new SavedDataContainer(container.GetInt32("hash"), container.GetString("json") ?? "");
    }

    // Found now, a broken text still leaves the backup to go on with.
    private static void CheckSyntax(string json)
    {
        var text = new Utf8JsonReader(Encoding.UTF8.GetBytes(json));
        while (text.Read())
            text.Skip();
    }

    private static ClassRecord Expect(SerializationRecord? record, string type) =>
        record is ClassRecord found && found.TypeName.FullName == type
        ? found
        : throw new InvalidDataException($"A {type} was expected.");
}

/*
 * Flips the lowest bit of each byte of the install id file in turn, always starting from the sound
 * bytes, and expects LoadOrCreate to return the same id and to put the file back byte for byte.
 */
namespace Game.Tests.Statistics;

public sealed class IdentityTests
{
    [Fact]
    public void A_damaged_install_id_is_restored_wherever_the_damage_is()
    {
        using var game = new TestGame();
        string folder = game.App.Data.PathOf("telemetry"), path = Path.Combine(folder, "install_id.txt");
        string id = TelemetryIdentity.LoadOrCreate(folder).DeviceId;
        byte[] sound = File.ReadAllBytes(path);
        for (int at = 0; at < sound.Length; at++)
        {
            byte[] damaged = [.. sound];
            damaged[at] ^= 1;
            File.WriteAllBytes(path, damaged);

            Assert.Equal(id, TelemetryIdentity.LoadOrCreate(folder).DeviceId);
            Assert.Equal(sound, File.ReadAllBytes(path));
        }
    }
}

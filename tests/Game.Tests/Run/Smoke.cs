/*
 * Enters the first offered room 34 times, then expects the resumed save to stand at room 35.
 */
namespace Game.Tests;
public class RunSmoke { [Fact] public void Runs() { using var game = new TestGame(); var run = SampleRun.Start(); Assert.Equal(12, run.RunMarkEntities.Count);
 for (int i=1;i<35;i++) game.Await(GameInfoManager.Instance.LoadNextRoom(GameInfoManager.Instance.getRoomList()[0]));
 Assert.Equal(35, SampleRun.Resume().GameSaveData.RoomIndex); game.Step(3); } }

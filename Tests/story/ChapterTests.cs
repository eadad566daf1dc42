using NetMessage;
using Plumefrolic.Desktop;
using pv;

namespace Plumefrolic.Tests;

public sealed class ChapterTests : WorldTest
{
    public ChapterTests()
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
    }

    /// <summary>The presents come by letter, each for a number of tasks.</summary>
    [Theory]
    [InlineData(0, 7, 1)]
    [InlineData(1, 8, 3)]
    [InlineData(2, 8, 3)]
    [InlineData(3, 7, 0)]
    public void A_chapter_knows_its_next_present(int completedTasks, int expectedRewardId, int expectedMissing)
    {
        var act = new Act { mPlayerQuest = [.. Enumerable.Range(0, 3).Select(i => new QuestData { mClearConfirm = i < completedTasks })] };
        var chapter = new Chapter { mTotalSymbox = 2, mSymReward_Array = [7, 8], mSymRewardCnt_Array = [1, 3], mlstAct = { act } };
        Assert.Equal((expectedRewardId, expectedMissing, completedTasks == 3),
            (chapter.GetRewardByQuestComplete(), chapter.GetNeedCountCurCondition(), chapter.CompleteAllQuestReward()));
    }

    [Fact]
    public void A_walk_over_the_acts_can_restart_within_another()
    {
        StoryManager story = StoryManager.Instance;
        Act firstAct = story.GetFirstAct()!;
        story.GetNextAct();
        Assert.Equal((1007u, firstAct), (story.GetCharacterGetAct(eCHAR_TYPE.D06)?.mID, story.GetFirstAct()));
        int count = 1;
        while (story.GetNextAct() is not null) count++;
        Assert.Equal(count - 1, story.GetPosition(story.GetActAt(count - 1)));
        Assert.Same(Act.NULL, story.GetActAt(count));
    }

    [Fact]
    public void Staged_scenes_can_be_read_from_XML()
    {
        CinematicManager cinematics = CinematicManager.Instance;
        var xml = new XMLDoc("""
            <db>
              <CUT ID="900" CHAPTER="9" SCENE="2" CUT="1" TIME="1.5" TYPE="CAMERA" ANIMATION="NULL" STARTEFFECT="FADEIN" ENDEFFECT="NULL" TEXT="A" />
              <CUT ID="900" CHAPTER="9" SCENE="2" CUT="2" />
              <SHOT ID="900" POSITION="(1,2,3)" TARGET="(4,5,6)" SHOT_CAMERA="NULL/SITE_3" IMPACTZONE="NULL" GAME_SHOT="O" />
              <BAD ID="901" POSITION="(1,2)" TARGET="(4,5,6)" />
            </db>
            """, textXML: true);
        cinematics.ParseCinematicTable(xml, "/db/CUT");
        cinematics.ParseCinematicShotDataTable(xml, "/db/SHOT");
        CinematicCutData cut = cinematics.GetCut(900)!;
        Assert.Equal((1, 1.5f, PLAYERANIMATION.PA_DRIVER_STAND_IDLE, SCREENEFFECTTYPE.FADEIN, SCREENEFFECTTYPE.NONE),
            (cut.cut, cut.time, cut.animation, cut.startScreenEffect, cut.endScreenEffect));
        CinemaShotData shot = cinematics.GetShot(900)!;
        Assert.Equal((6f, IMPACTCAMERASET.NONE, BALLDROPCAMERASITE.SITE_3, eIMPACT_ZONE.NORMAL, true),
            (shot.target.Z, shot.shotCamera, shot.balldropCamera, shot.impactZone, shot.gameShot));
        Assert.Throws<FormatException>(() => cinematics.ParseCinematicShotDataTable(xml, "/db/BAD"));
    }

    [Fact]
    public void Tasks_can_be_tried_from_XML_before_they_are_packed()
    {
        Act act = StoryManager.Instance.GetAct(1001);
        int packedTaskCount = act.mPlayerQuest.Count;
        QuestManager.Instance.Parse(new XMLDoc("""
            <db>
              <QUEST ID="60001" TYPE="SKILL_USE" VALUE="DRAWSHOT" DESC="Bend one" COUNT="2" HOLE="3" CHARACTER="D02" />
              <QUEST ID="60002" TYPE="ROOT" CHILD_QUEST="60001 60009" />
              <QUEST ID="60003" TYPE="HOPSCOTCH" />
              <QUEST ID="60001" TYPE="ROUND_SCORE" />
            </db>
            """, textXML: true), act.mID);
        Assert.Equal([60001u, 60002u], act.mPlayerQuest.Skip(packedTaskCount).Select(static task => task.mID));
        QuestData skillTask = QuestManager.Instance.GetData(60001);
        Assert.Equal((3u, eCHAR_TYPE.D02, (int)SKILL.DRAWSHOT, 2), (skillTask.mHole, skillTask.mChar, skillTask.mValue, skillTask.mCount));
        Assert.Equal([skillTask], QuestManager.Instance.GetData(60002).mlstChildQuest);
    }
}

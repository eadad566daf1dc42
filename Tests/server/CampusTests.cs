using NetMessage;
using Plumefrolic.Server;
using static NetMessage.eCAMPUS_PLACE;
using static NetMessage.eCHAR_TYPE;
using static NetMessage.eNETWORK_ERROR_MSG;

namespace Plumefrolic.Tests;

/// <summary>Golfers work on the campus for a fixed time, and are paid once.</summary>
public sealed class CampusTests : TeamTest
{
    const eCHAR_TYPE Nobody = eCHAR_TYPE.NONE;
    const short SortThePost = 1001, TeaTasting = 1002, KneadDough = 2001;

    async Task<eNETWORK_ERROR_MSG> StartWork(eCAMPUS_PLACE place, short job, params eCHAR_TYPE[] golfers) =>
        (eNETWORK_ERROR_MSG)(await Player.Ask<sGAME_ANS_CAMPUS_ACTIVITY_START>(new sGAME_REQ_CAMPUS_ACTIVITY_START
        {
            placeId = place, activityId = job, activityGrade = eCAMPUS_ACTIVITY_GRADE.PERFECT, activityChars = golfers,
        })).err;

    Task<sGAME_ANS_CAMPUS_ACTIVITY_FINISH> FinishWork(bool cancel = false) =>
        Player.Ask<sGAME_ANS_CAMPUS_ACTIVITY_FINISH>(new sGAME_REQ_CAMPUS_ACTIVITY_FINISH { placeId = TEACHER_ROOM, isCancle = cancel });

    async Task<CAMPUS_ACTIVITY_INFO> GetPostRoom() =>
        (await Player.Ask<sGAME_ANS_CAMPUS_INFO>(new sGAME_REQ_CAMPUS_INFO())).campusInfo.activities
        .Single(static place => place.placeId == TEACHER_ROOM);

    [Fact]
    public async Task Work_pays_once_and_only_when_it_is_done()
    {
        Assert.Equal((-1, SortThePost), (await GetPostRoom()) is var idle ? (idle.activityId, idle.openedActivityId) : default);
        Assert.Equal(default, await StartWork(TEACHER_ROOM, SortThePost, D01, Nobody));
        Clock.Now += TimeSpan.FromMinutes(29);
        Assert.Equal((ushort)NERR_NOT_CHAR_STATE, (await FinishWork()).err);
        Assert.Equal(D01, (await GetPostRoom()).activityCharInfo[0].character);
        Clock.Now += TimeSpan.FromMinutes(1);
        sGAME_ANS_CAMPUS_ACTIVITY_FINISH paid = await FinishWork();
        Assert.Equal(
            (36, 2), (paid.rewards.Single(static item => item.itemType == (byte)eITEM_TYPE.GOLD).itemCount, paid.teamActivityPoint));
        Assert.Equal((ushort)NERR_NOT_EXIST_ACTIVITY, (await FinishWork()).err);

        Assert.Equal(default, await StartWork(TEACHER_ROOM, SortThePost, D01, D02));
        Clock.Now += TimeSpan.FromHours(1);
        Assert.Equal((0, 2),
            (await FinishWork(cancel: true)) is var cancelled ? (cancelled.rewards.Count, cancelled.teamActivityPoint) : default);
    }

    [Fact]
    public async Task Only_free_golfers_can_start_unlocked_work()
    {
        Assert.Equal(NERR_NOT_OPENED_PLACE, await StartWork(CAFE, KneadDough, D01, Nobody));
        Assert.Equal(NERR_NOT_EXIST_ACTIVITY, await StartWork(TEACHER_ROOM, TeaTasting, D01, Nobody));
        Assert.Equal(NERR_NOT_CHAR_STATE, await StartWork(TEACHER_ROOM, SortThePost, D01, D01));
        Assert.Equal(NERR_NOT_CHAR_STATE, await StartWork(TEACHER_ROOM, SortThePost, D06, Nobody)); // the player doesn't have this golfer
        Assert.Equal(NERR_NOT_CHAR_STATE, await StartWork(TEACHER_ROOM, SortThePost, Nobody, Nobody));
        Assert.Equal(default, await StartWork(TEACHER_ROOM, SortThePost, D01, Nobody));
        Assert.Equal(NERR_NOT_EXIST_ACTIVITY, await StartWork(TEACHER_ROOM, SortThePost, D02, Nobody));
        var openRequest = new sGAME_REQ_CAMPUS_OPEN_PLACE { placeId = CAFE };
        // no golfer is good enough
        Assert.Equal((ushort)NERR_NOT_OPENED_PLACE, (await Player.Ask<sGAME_ANS_CAMPUS_OPEN_PLACE>(openRequest)).err);
    }

    [Fact]
    public void A_grade_is_earned_and_not_claimed()
    {
        var account = new Account(1, []);
        CampusWorker CreateWorker(eCHAR_TYPE golfer, int level) =>
            new(account, new CHARACTER_INFO { slotIndex = (byte)golfer, level = level });
        CampusJob job = CampusJob.Read().Single(static job => job.Id == 2004); // power 507, calm 319, levels 26
        Assert.Equal(eCAMPUS_ACTIVITY_GRADE.LOW, job.GetBestGrade([CreateWorker(D04, 1)]));
        Assert.Equal(eCAMPUS_ACTIVITY_GRADE.HIGH, job.GetBestGrade([CreateWorker(D01, 9), CreateWorker(D02, 9)]));
        Assert.Equal(eCAMPUS_ACTIVITY_GRADE.PERFECT, job.GetBestGrade([CreateWorker(D01, 9), CreateWorker(D02, 17)]));
    }
}

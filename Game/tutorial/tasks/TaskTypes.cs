using static Plumefrolic.eQUEST_TYPE;

namespace Plumefrolic;

/// <summary>How each kind of task counts what it is told.</summary>
static class TaskTypes
{
    public static QuestTypeBase Make(eQUEST_TYPE type) => type switch
    {
        RANK or BIRD_POINT or PAR_ON or FAIRWAY => new QuestTypeBase(),
        TEAM_RANK or ROUND_SCORE or HOLE_SCORE or IMPACT_SHOT or NEAR_PIN => new CountingTask(static (told, wanted) => told <= wanted),
        CONTINUE_HOLE_SCORE => new CountingTask(static (told, wanted) => told <= wanted) { InARow = true },
        ROUND_EQUIP or ENCHANT => new CountingTask(static (told, wanted) => told == wanted),
        _ => new PlainTask(),
    };

    /// <summary>Whoever tells it has already looked whether it is so.</summary>
    sealed class PlainTask : QuestTypeBase
    {
        public override bool CheckQuestClear(int count) => true;
    }

    sealed class CountingTask(Func<float, int, bool> counts) : QuestTypeBase
    {
        /// <summary>A miss begins the count anew.</summary>
        public bool InARow { get; init; }

        public override int GetCurQuestProgress(float checkValue) =>
            counts(checkValue, mQuestData.mValue) ? 1 : InARow ? -ProgressCount : 0;
    }
}

using System.Numerics;
using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>
/// What a player chooses before a stroke must work the same in every order, and what is taken back must leave nothing behind.
/// </summary>
public sealed class ChoiceOrderTests : GolferTest
{
    /// <summary>A caddie's trick that makes golfers stronger while they use a special skill.</summary>
    const long DrumrollAbility = 202200501;

    /// <param name="Kind">Only one of each kind can be chosen.</param>
    sealed record Choice(string Name, string Kind, Action Choose, Action? Undo);

    static readonly SKILL[] Skills = [SKILL.DRAWSHOT, SKILL.HIGHSHOT, SKILL.LOWSHOT, SKILL.WINDBREAKER, SKILL.TROUBLEMASTER, SKILL.TORNADO];

    static readonly eSPEND_TYPE[] Items = [eSPEND_TYPE.WINDSHIELD, eSPEND_TYPE.PERFECTDRINK, eSPEND_TYPE.DROPZONEGUIDE];

    static Choice CreateChoice(SKILL skill) => new(skill.ToString(), CSkillData.Instance.GetSkill(skill)!.m_eSkillType.ToString(),
        () => Golfer.SetSkill(skill, observeshot: false), () => Golfer.CancelSkill(skill));

    static Choice CreateChoice(eSPEND_TYPE item) =>
        new(item.ToString(), item.ToString(), () => Golfer.SetSpendItem(ItemManager.Instance.GetSpendItem(item)!), null);

    static Choice CreateTurn(float degrees) =>
        new("turn", "turn", () => Target.Instance!.RotateTarget(degrees), () => Target.Instance!.RotateTarget(-degrees));

    /// <summary>Selects and cancels a special skill, which leaves nothing but a farther aim.</summary>
    static void AimFar()
    {
        Golfer.SetSkill(SKILL.EAGLEHUNTER, observeshot: true);
        Golfer.CancelSkill(SKILL.EAGLEHUNTER);
    }

    /// <param name="distanceToCup">The distance to the cup in metres; 0 on the tee.</param>
    [Theory]
    [InlineData(0f)]
    [InlineData(150f)]
    [InlineData(260f)]
    public void Neither_the_order_of_choices_nor_a_cancelled_one_changes_a_shot(float distanceToCup)
    {
        InGameDataManager.Instance.ClubAbilities = [ItemManager.Instance.GetAbilityData(DrumrollAbility)!];
        Golfer.SetAbility();
        Choice[] choices =
            [.. Skills.Select(CreateChoice), .. Items.Select(CreateChoice), CreateTurn(5f), .. distanceToCup == 0f
                ? [CreateChoice(eSPEND_TYPE.TEE)] : Array.Empty<Choice>()];
        List<string> faults = [];
        foreach (Choice first in choices)
            foreach (Choice second in choices.Where(other => other.Kind != first.Kind))
            {
                float[] valuesOfBoth = GetValuesAfter(second.Choose, first.Choose);
                Compare($"{first.Name}, {second.Name}", valuesOfBoth, GetValuesAfter(first.Choose, second.Choose));
                if (first.Undo is not { } undo) continue;
                float[] valuesWithoutFirst = first.Kind == nameof(pv.SKILLTYPE.SPECIAL) ? GetValuesAfter(second.Choose, AimFar)
                    : GetValuesAfter(second.Choose);
                Compare($"{first.Name}, {second.Name}, without {first.Name}", valuesWithoutFirst,
                    GetValuesAfter(first.Choose, second.Choose, undo));
            }
        Assert.Empty(faults);

        void Compare(string description, float[] expected, float[] actual)
        {
            if (expected.Zip(actual).Any(static pair => MathF.Abs(pair.First - pair.Second) > 0.2f))
                faults.Add($"{description}: {string.Join(" ", actual)} instead of {string.Join(" ", expected)}");
        }

        float[] GetValuesAfter(params Action[] steps)
        {
            if (distanceToCup > 0f) PlaceBall(distanceToCup);
            else Golfer.Reset();
            foreach (Action step in steps) step();
            return GetShotValues();
        }
    }

    /// <summary>The club, the aim and the reach in metres, and the gauge in milliseconds.</summary>
    static float[] GetShotValues()
    {
        CGauge gauge = CGauge.Instance;
        gauge.SetSlope();
        gauge.ResetGaugeTime();
        Vector3 aim = Target.AimPosition - Golfer.m_sBallSourcePosition;
        return
        [
            (float)Golfer.m_eClubType, aim.X, aim.Z, Golfer.GetClubDist(), CTerrain.Instance.m_fCurWindSpeed, gauge.m_fControlZoneRadius,
            gauge.GetImpactZoneHalfTime(eIMPACT_ZONE.PERFECT) * 1000f, gauge.GetImpactZoneHalfTime(eIMPACT_ZONE.NICE) * 1000f,
            gauge.GetCenterGaugeOffsetTime() * 1000f, (gauge.UpdateGaugeTime(0.1f, test: true) - gauge.GetCursorTime()) * 1000f,
        ];
    }
}

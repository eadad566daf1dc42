namespace Plumefrolic;

/// <summary>What a golfer can do from the start that no other can.</summary>
public sealed class LeaderSkillIcon : Component
{
    public Image image;
    public Q4Text title;
    public Q4Text desc;

    public void Show(eCHAR_TYPE golfer)
    {
        CharacterSkillManager skills = Skills;
        CharacterSkillData? own = skills.GetDefaultSkills(golfer) is [var first, ..] ? skills.GetSkillByCharGroup(first.skillGroup) : null;
        Object.Active = own is not null;
        if (own is null) return;
        UIUtil.ChangeSprite("Icons/", own.img_icon, image);
        title.TextKey = own.name;
        desc.text = own.GetDescStr();
    }
}

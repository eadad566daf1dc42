namespace NetMessage;

public enum eCAMPUS_PLACE : byte
{
    TEACHER_ROOM = 0,
    CAFE = 1,
    SCHOOL = 2,
    DOME = 3,
    LESSON = 4,
    COURSE_PRACTICE = 5,
    PHOTO = 6,
    LEARNING = 7,
    WORKSHOP = 8,
    MAX = 9,
    NONE = 10,
}

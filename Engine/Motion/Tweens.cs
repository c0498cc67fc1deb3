namespace Hollix;

static class Tweens
{
    public static void Step() { }
    public static void Reset() { }
}

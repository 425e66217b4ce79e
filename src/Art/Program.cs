namespace Art;

internal static class Program
{
    private static int Main(string[] args)
    {
        if (args is not ["bake"]) return 1;
        Typefaces.Ship();
        return 0;
    }
}

/*
 * Checks that after CodeAhead.Compile has been given an iterator's type, its first MoveNext makes
 * the JIT compile no further method on this thread.
 */
using System.Runtime;

namespace Engine.Tests;

public class CodeAheadTests
{
    [Fact]
    public void A_routine_begins_without_a_wait_for_its_code()
    {
        var steps = March();
        CodeAhead.Compile(steps.GetType());
        var before = JitInfo.GetCompiledMethodCount(currentThread: true);
        steps.MoveNext();
        Assert.Equal(before, JitInfo.GetCompiledMethodCount(currentThread: true));
    }

    private static IEnumerator<int> March()
    {
        yield return 1;
    }
}

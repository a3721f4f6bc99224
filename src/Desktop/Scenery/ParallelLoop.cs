/*
 * Shares numbered pieces of work between the calling thread and at most seven workers on the
 * thread pool. Run resets one counter, from which each thread takes its next number until they run
 * out, and returns once the helpers have all signed off. These fields serve one Run at a time, so
 * calls must not overlap.
 */
namespace Tavrel.Desktop.Scenery;

/// <summary>A parallel for-loop that allocates nothing.</summary>
internal sealed class ParallelLoop
{
    private readonly Worker[] workers;
    private Action<int> work = _ => { };
    private int next, count, busy;

    public ParallelLoop()
    {
        workers = new Worker[Math.Max(Math.Min(Environment.ProcessorCount, 8) - 1, 0)];
        for (int i = 0; i < workers.Length; i++) workers[i] = new(this);
    }

    /// <param name="work">Given the number of a piece. Keep the delegate, don't make one each time.</param>
    public void Run(int count, Action<int> work)
    {
        this.work = work;
        this.count = count;
        next = -1;
        // The caller takes pieces too, so 3 pieces need 2 helpers; 0 pieces give -1, which queues
        // none and ends the wait at once.
        int helpers = Math.Min(workers.Length, count - 1);
        Volatile.Write(ref busy, helpers);
        for (int i = 0; i < helpers; i++) ThreadPool.UnsafeQueueUserWorkItem(workers[i], preferLocal: false);
        Drain();
        var wait = new SpinWait();
        while (Volatile.Read(ref busy) > 0) wait.SpinOnce(sleep1Threshold: -1);
    }

    private void Drain()
    {
        while (Interlocked.Increment(ref next) is var piece && piece < count) work(piece);
    }

    private sealed class Worker(ParallelLoop loop) : IThreadPoolWorkItem
    {
        public void Execute()
        {
            try
            {
                loop.Drain();
            }
            finally
            {
                Interlocked.Decrement(ref loop.busy);
            }
        }
    }
}

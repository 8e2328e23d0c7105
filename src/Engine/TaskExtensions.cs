namespace Farshot.Engine;

public static class TaskExtensions
{
    extension(Task task)
    {
        /// <summary>Does not wait for a task. Its error is logged, its cancellation is not.</summary>
        public async void Forget() => await task; // async void: an error goes to FrameTasks.RunPosted
    }
}
